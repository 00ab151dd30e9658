/*
 * Lays out a dialog with three reels at the left and the rates and possible prizes at the right.
 * The reels are computed from REEL and CELLS, while the scene, texts and buttons around them have
 * fixed places.
 */
import { Caption, SceneIn } from '#layout/parts';

const REEL = { width: 150, height: 250, gap: 26, x: 66, y: 74 };
/**
 * The three cells need 18 + 2 * 76 + 64 = 234 of the reel's height of 250. The frame is fixed on
 * the second, so another count means moving it too.
 */
const CELLS = 3;

/** Three reels: the same little beast in the middle of all of them is won. */
export default (
  <dialog size={[880, 560]}>
    <frame title="Mini Kerun Quay Quay Quay" />
    <image skin="panel" x={24} y={48} size={[564, 300]} />
    <SceneIn name="beastGrove" feet={[306, 300]} room={[27, 51, 558, 294]} />
    {Array.from({ length: 3 }, (_, reel) => {
      // Gives 54, 230 and 406 for the three plates, each 150 wide.
      const x = REEL.x + reel * (REEL.width + REEL.gap) - 12;
      // The order is the drawing order: plate, items, then the frame over them. Items are numbered
      // down each reel, so the second reel holds __item4 to __item6. The frame begins 10 left of
      // and above the middle item, at y 158 against 168.
      return [
        <image skin="plate" x={x} y={REEL.y} size={[REEL.width, REEL.height]} />,
        ...Array.from({ length: CELLS }, (_cell, i) => <item var={`__item${reel * CELLS + i + 1}`} x={x + REEL.width / 2 - 32} y={REEL.y + 18 + i * 76} />),
        <image skin="chosenSlot" x={x + REEL.width / 2 - 42} y={REEL.y + 84} size={[84, 84]} />,
      ];
    })}
    <text var="__txtState" kind="heading" x={24} y={360} width={564} align="center" />
    <text var="__labdesc" x={24} y={392} width={564} align="center" />
    <text var="__lab" kind="dim" x={40} y={416} width={532} align="center" wordWrap />
    <button var="__btn" look="gold" label="Quay" dot="__warn" pale x={216} bottom={30} size={[180, 54]} />
    <check var="__iscont" label="Bỏ qua hiệu ứng" x={28} bottom={44} />
    <image skin="panel" x={600} y={48} size={[256, 488]} />
    <Caption text="Máy quay thưởng" x={612} y={58} width={232} />
    <text var="__clip1" x={624} y={102} width={208} />
    <text var="__clip2" x={624} y={128} width={208} />
    <Caption text="Có thể trúng" x={612} y={164} width={232} />
    <list var="__list" items columns={1} gap={10} x={628} y={210} size={[64, 300]} />
    <text var="__rate1" x={706} y={232} width={130} />
    <text var="__rate2" x={706} y={306} width={130} />
    <text var="__rate3" x={706} y={380} width={130} />
    <text var="__rate4" x={706} y={454} width={130} />
  </dialog>
);
