import { DrawPack, DrawPanel } from '#layout/parts';

const PRIZES = 14;
const CELL = 64;
const MIDDLE = { x: 356, y: 252 };

/** The prizes stand in a ring, from the top on: the light runs round. */
const ring = Array.from({ length: PRIZES }, (_, i) => {
  const turn = (2 * Math.PI * i) / PRIZES;
  return <item var={`__item${i + 1}`} x={Math.round(MIDDLE.x + 290 * Math.sin(turn) - CELL / 2)} y={Math.round(MIDDLE.y - 158 * Math.cos(turn) - CELL / 2)} />;
});

/** A lucky draw of any kind: what there is to win, and who was lucky. */
export const HuntView = (
  <DrawPanel content ten="__btnten" costs="__needitem1..2" skip="__iscont" lucky="__list" noWinner="__noWinner" bag="__bagbtn" bagDot="__dotBag" odds="__probability" members={{ __iscont: { bottom: 108 } }}>
    {ring}
    <image skin="xunbao/img_xb_bx.png" emblem="locked-chest" x={276} y={152} size={[160, 160]} />
    <image var="__light" skin="chosenSlot" size={[84, 84]} mark />
    <text var="__txtLeft" x={156} y={322} width={400} align="center" wordWrap />
    <text var="__txtPoints" kind="dim" x={24} y={26} width={110} />
    <button var="__btnPoints" label="Đổi điểm" x={136} y={18} size={[120, 36]} />
  </DrawPanel>
);

export const HuntPackDialog = (
  <DrawPack title="__imgTitle">
    <list var="__list" items columns={8} gap={16} x={68} y={58} size={[648, 344]} scroll />
  </DrawPack>
);
