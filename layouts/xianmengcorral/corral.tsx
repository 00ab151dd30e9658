/*
 * Draws the guild's pens, the panel of the strongest beast, the row of chests along the points
 * bar, and the dialog for choosing a beast to put in. Lists name their cells by a string of folder
 * and export, such as xianmengcorral.XianMengCorralRender, so an export and its string must be
 * renamed together. The chests step by 83, a fifth of the bar fill's 415: chest 3 starts at x = 66
 * + 249 = 315 and stands over 82 + 249 = 331, where three fifths of the fill end.
 */
import { Caption, ChestDialog, Dot, EDGED, Guildless, ListDialog, NOTCH, SceneIn } from '#layout/parts';

/**
 * Serves both the list and the cell's own root, so the two can't drift apart. Three across need 3
 * × 178 + 2 × 10 = 554 of 562, three down 3 × 138 + 2 × 6 = 426 of 428; a pen even one pixel
 * taller would no longer fit.
 */
const PEN = [178, 138] as const;
const BEAST = [500, 92] as const;

/** Nine pens, the strongest beast, and the chests that points open. */
export const XianMengCorralDialog = (
  <dialog size={[900, 620]} autoDestroyAtClosed>
    <frame title="Chuồng Thú" />
    <image skin="panel" x={16} y={48} size={[580, 442]} />
    <image skin="xianmengcorral/img_meadow.jpg" x={19} y={51} size={[574, 436]} clipRect={{ x: 0, y: 0, width: 574, height: 436, notch: NOTCH }} />
    <list var="__list" x={26} y={58} size={[562, 428]} cell={PEN} shows="xianmengcorral.XianMengCorralRender" columns={3} rows={3} gap={[10, 6]} />
    <image skin="panel" x={606} y={48} size={[278, 442]} />
    <SceneIn name="beastGrove" feet={[745, 300]} room={[609, 51, 272, 436]} alpha={0.75} />
    <Caption text="Thú Vương" x={620} y={58} width={200} />
    <item var="__item" x={701} y={112} size={[88, 88]} />
    <text var="__txtKing" x={618} y={214} size={[254, 50]} align="center" wordWrap {...EDGED} />
    <text var="__txtWorship" kind="note" x={635} y={270} size={[220, 44]} align="center" wordWrap {...EDGED} />
    <button var="__btnWorship" look="gold" label="Ngưỡng mộ" dot="__tispWorship" x={665} y={326} size={[160, 50]} />
    <image var="__imgHas" skin="claimed" x={685} y={322} size={[120, 58]} mark />
    <button var="__btnDeploy" label="Tìm Kerun" dot="__tispDeploy" x={665} y={420} size={[160, 50]} />
    <text var="__txtPoints" kind="heading" x={28} y={504} width={300} />
    <image skin="bar" x={74} y={588} size={[432, 22]} />
    <image var="__imgBar" skin="fillGold" x={82} y={592} size={[415, 14]} />
    <button var="__btnLeft" look="arrow" x={24} y={540} size={[40, 40]} scaleX={-1} pivotX={40} />
    {[1, 2, 3, 4, 5].map((n) => (
      <group var={`__chest${n}`} x={66 + 83 * n} y={530} size={[56, 56]}>
        <image var={`__shut${n}`} skin="xianmengsign/img_bx_1.png" emblem="locked-chest" size={[56, 56]} />
        <image var={`__open${n}`} skin="xianmengsign/img_bx_2.png" emblem="open-treasure-chest" size={[56, 56]} mark />
        <Dot name={`__tisp${n}`} x={42} y={-4} />
      </group>
    ))}
    <button var="__btnRight" look="arrow" x={556} y={540} size={[40, 40]} />
    <text
      kind="note"
      text="Mở từ 10h đến 22h. Thú càng quý, mỗi phút càng nhiều điểm. Thú mạnh hơn có thể giành chỗ."
      x={612}
      y={508}
      size={[268, 90]}
      wordWrap
    />
    <Guildless place="meadow" size={[868, 564]} note="Thả Kerun vào chuồng của Tiên Minh, mỗi phút thêm điểm mở rương." />
  </dialog>
);

/**
 * The beast is anchored at the middle of its lower edge, so its feet stay at x 89, half the pen's
 * width, and y 86, whatever size the picture is given. The item has alpha 0 and stays unseen over
 * the same spot. The button ends at y 92, just above the name at 94.
 */
export const XianMengCorralRender = (
  <cell size={PEN}>
    <image skin="xianmengcorral/img_fence.png" size={PEN} />
    <image var="__imgBeast" x={89} y={86} size={[84, 84]} anchorX={0.5} anchorY={1} />
    <item var="__item" x={57} y={10} alpha={0} />
    <text var="__txtName" kind="value" x={6} y={94} width={166} align="center" overflow="shrink" {...EDGED} />
    <text var="__txtPoints" x={6} y={115} width={166} align="center" {...EDGED} />
    <button var="__btn" label="+" labelSize={34} dot="__tisp" x={61} y={42} size={[56, 50]} mark />
  </cell>
);

export const XianMengCorralAwardDialog = <ChestDialog title="Rương Chuồng Thú" />;

/**
 * BEAST is 500 wide, which leaves 60 of the dialog's 560 for the edges; a wider row needs a wider
 * dialog.
 */
export const XmCorralListDialog = (
  <ListDialog title="Chọn Kerun" size={[560, 500]} cell={BEAST} shows="xianmengcorral.XmCorralListRander" columns={1} autoDestroyAtClosed />
);

/**
 * The button takes x 378 to 488, so the name has to end before it, at 320, and shrinks if it is
 * longer. The special note may run on to 480 because it starts at y 62, below the button's end at
 * 54.
 */
export const XmCorralListRander = (
  <cell size={BEAST}>
    <image skin="row" size={BEAST} />
    <item var="__item" x={14} y={14} />
    <text var="__txtName" x={90} y={12} width={230} overflow="shrink" />
    <text var="__txtPoints" x={90} y={38} width={130} />
    <text var="__txtSpecial" kind="note" x={90} y={62} width={390} overflow="shrink" />
    <image var="__imgBest" skin="xianmengcorral/img_best.png" words="Tốt nhất" x={230} y={36} size={[80, 26]} mark />
    <button var="__btn" look="gold" label="Thả vào" right={12} y={14} size={[110, 40]} />
  </cell>
);
