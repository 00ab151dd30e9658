/*
 * Lays out two kinds of lucky draw and the window for what was won. Both draws hand a shared panel
 * the names of its parts and add their prizes as children, placed by angle around a fixed centre.
 * One sets them on an oval with a chest in the middle, the other on a circle around a needle.
 * Prizes are numbered from 1 at the top and go clockwise, so a number is also a place.
 */
import { Countdown, DrawPack, DrawPanel, EDGED } from '#layout/parts';

/**
 * Sets both the names, __item1 to __item14, and the spacing. At the sides neighbours are only
 * about 70 apart for cells of 64, so 16 prizes would already overlap.
 */
const PRIZES = 14;
const CELL = 64;
/**
 * Only the ring reads this point. The burst, the chest and the centred texts repeat 356 as a plain
 * number, so they must be moved along with it.
 */
const MIDDLE = { x: 356, y: 252 };

/** The prizes stand in a ring, from the top on: the light runs round. */
const ring = Array.from({ length: PRIZES }, (_, i) => {
  const turn = (2 * Math.PI * i) / PRIZES;
  // Sine goes with x and minus cosine with y, which puts the first prize on top: x 324, y 62. Half
  // a cell is taken off because an item is placed by its top left corner.
  return <item var={`__item${i + 1}`} x={Math.round(MIDDLE.x + 290 * Math.sin(turn) - CELL / 2)} y={Math.round(MIDDLE.y - 158 * Math.cos(turn) - CELL / 2)} />;
});

/** A lucky draw of any kind: what there is to win, and who was lucky. */
export const HuntView = (
  <DrawPanel
    content
    scene="treasury"
    ten="__btnten"
    dot="__tisp"
    tenDot="__tispten"
    costs="__needitem1..2"
    skip="__iscont"
    lucky="__list"
    mine="__listMine"
    noWinner="__noWinner"
    bag="__bagbtn"
    bagDot="__dotBag"
    odds="__probability"
    members={{ __iscont: { bottom: 108 } }}
  >
    {ring}
    <image var="__burst" skin="mood/prize.png" x={356} y={222} size={[420, 420]} anchorX={0.5} anchorY={0.5} mark />
    <clip var="__chest" skin="xunbao/img_xb_bx.png" clipY={2} x={356} y={300} size={[160, 160]} anchorX={0.5} anchorY={1} />
    <image var="__light" skin="chosenSlot" size={[84, 84]} mark />
    <text var="__txtLeft" x={156} y={315} width={400} align="center" wordWrap {...EDGED} />
    <text var="__txtPoints" kind="dim" x={24} y={26} width={110} mark />
    <text var="__txtPool" kind="note" x={156} y={337} width={400} align="center" {...EDGED} />
    <group var="__boxPool" x={236} y={128} size={[240, 32]} />
    <image var="__imgPool" mark />
    <button var="__btnRaise" look="gold" label="Nâng kho báu" x={546} bottom={28} size={[148, 50]} labelSize={16} />
    <button var="__btnPoints" label="Đổi điểm" x={136} y={18} size={[120, 36]} mark />
    <group var="__boxTime" x={18} y={12} size={[332, 40]}><Countdown name="__time" width={332} /></group>
  </DrawPanel>
);

const PLACES = 8;
/**
 * Wheel, drum, discs and needle all take their place from here, so they stay on one centre.
 */
const HUB = { x: 356, y: 236 };

/** A wheel: a pointer turns, and what can be won or how many times over stands around it. */
export const WheelView = (
  <DrawPanel
    content
    scene="fireworks"
    ten="__btnten"
    tenLabel="Quay 10 lần"
    dot="__tisp"
    costs="__needitem1..2"
    skip="__iscont"
    lucky="__list"
    mine="__listMine"
    noWinner="__noWinner"
    members={{ __iscont: { bottom: 30, x: 24, label: 'Quay nhanh' } }}
  >
    <image skin="wheel" x={HUB.x - 196} y={HUB.y - 196} size={[392, 392]} />
    <image var="__imgDrum" skin="drum" x={HUB.x - 176} y={HUB.y - 176} size={[352, 352]} alpha={0.4} />
    <image var="__imgWheel" mark />
    {Array.from({ length: PLACES }, (_, i) => {
      const turn = (2 * Math.PI * i) / PLACES;
      // This is the middle of a place: 356, 90 for the first and 459, 133 for the second.
      const [x, y] = [Math.round(HUB.x + 146 * Math.sin(turn)), Math.round(HUB.y - 146 * Math.cos(turn))];
      // The disc is anchored at its middle and takes the point as it is, while item and text
      // subtract half their width. The tick has no anchor, so it covers the lower right quarter of
      // the disc.
      return [
        <image var={`__disc${i + 1}`} skin="skillSlot" size={[64, 64]} anchorX={0.5} anchorY={0.5} x={x} y={y} />,
        <item var={`__item${i + 1}`} x={x - 32} y={y - 32} />,
        <text var={`__times${i + 1}`} kind="title" text="x3" x={x - 32} y={y - 14} width={64} align="center" />,
        <image var={`__over${i + 1}`} skin="tick" size={[32, 32]} x={x} y={y} mark />,
      ];
    })}
    <image var="__needle" skin="needle" x={HUB.x} y={HUB.y} size={[48, 240]} anchorX={0.5} anchorY={0.5} />
    <image var="__light" skin="chosenSlot" size={[84, 84]} mark />
    <text var="__txtPrize" kind="heading" text="Quà lượt này" x={22} y={20} width={160} wordWrap {...EDGED} />
    <list var="__listAward" items columns={2} gap={8} x={22} y={54} size={[140, 140]} />
    <text var="__txtNote" kind="note" x={22} y={390} width={150} wordWrap {...EDGED} />
    <text var="__txtStep" kind="value" x={544} y={400} width={150} align="center" {...EDGED} />
    <bar var="__bar" fill="gold" x={552} y={432} size={[134, 14]} />
    <group var="__boxTime" x={366} y={10} size={[332, 40]}><Countdown name="__time" width={332} /></group>
    <button var="__btnRecord" label="Nhật ký" x={584} y={58} size={[110, 36]} />
  </DrawPanel>
);

export const HuntPackDialog = (
  <DrawPack title="__imgTitle">
    <list var="__list" items columns={8} gap={16} x={68} y={58} size={[648, 344]} scroll />
    <text var="__none" kind="dim" text="Rút được gì sẽ nằm ở đây." x={68} y={216} width={640} align="center" mark />
  </DrawPack>
);
