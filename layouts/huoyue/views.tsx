/*
 * Shows the day's points on a bar with five chests above it, and below them a scrolling list of
 * activities. Both lists name their cells by text and take their sizes from the constants here, so
 * that a cell and its list can't drift apart.
 */
import { ChestDialog, Dot, EDGED, OVER_SCENE, Scene, Stamp } from '#layout/parts';

/**
 * Six rows of 66 with five gaps of 2 fill the list's height of 406 exactly.
 */
const ROW = [924, 66] as const;
/**
 * Five chests with four gaps of 88 take 712, the list's whole width. A chest thus comes every 160,
 * a fifth of the 800 wide fill: the first is centred at 264 + 36 = 300, which is 140 + 160, and
 * the last at 940, where the fill ends. Change the width, the gap or the bar, and the chests no
 * longer match their fifths.
 */
const CHEST = [72, 84] as const;

/** How active the player is today with the chests that it opens, and what there is to do. */
export const HuoYueView = (
  <view size={[996, 579]}>
    <Scene name="summit" size={[996, 579]} />
    <text kind="value" text="Sôi Nổi" x={28} y={84} width={100} align="center" {...EDGED} />
    <text var="__labPoints" kind="title" x={24} y={48} width={108} align="center" overflow="shrink" {...EDGED} />
    <image skin="bar" x={136} y={104} size={[808, 22]} />
    <image var="__imgBar" skin="fillGold" x={140} y={108} size={[800, 14]} />
    <list var="__chests" x={264} y={18} cell={CHEST} shows="huoyue.HuoYueChestRender" columns={5} rows={1} gap={88} size={[712, 84]} />
    <image skin="panel" x={12} y={142} size={[972, 429]} alpha={OVER_SCENE} />
    <list var="__list" x={24} y={154} size={[950, 406]} cell={ROW} shows="huoyue.HuoYueRender" columns={1} gap={2} scroll />
  </view>
);

/**
 * The shut and the open chest lie on the same spot, so just one of them is meant to be seen at a
 * time.
 */
export const HuoYueChestRender = (
  <cell size={CHEST}>
    <image var="__imgShut" skin="xianmengsign/img_bx_1.png" emblem="locked-chest" x={4} size={[64, 64]} />
    <image var="__imgOpen" skin="xianmengsign/img_bx_2.png" emblem="open-treasure-chest" x={4} size={[64, 64]} mark />
    <text var="__labNeed" kind="value" y={62} width={72} align="center" {...EDGED} />
    <Dot name="__tisp" x={50} y={-2} />
  </cell>
);

/** An activity: what it is, what it brings, how often it still counts. */
export const HuoYueRender = (
  <cell size={ROW}>
    <image skin="row" size={ROW} />
    <button var="__icon" skin="activityicon/icon-11000.png" x={18} y={6} size={[54, 54]} />
    <text var="__labName" kind="heading" x={88} y={9} width={204} overflow="shrink" />
    <text var="__labDesc" kind="note" x={88} y={35} width={300} overflow="shrink" />
    <text var="__labExp" kind="dim" x={404} y={22} width={200} />
    <text var="__labTimes" kind="dim" x={616} y={22} width={170} />
    <text var="__labTag" kind="name" x={296} y={9} width={94} align="right" />
    <button var="__btnGo" label="Đến" dot="__bubble" x={796} y={11} size={[112, 44]} />
    <Stamp name="__imgYwc" kind="done" x={780} y={4} />
  </cell>
);

export const HuoYueAwardDialog = <ChestDialog title="Rương Sôi Nổi" dot="__waits" />;
