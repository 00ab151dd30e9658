/*
 * Lays out a boss hall, the rows of its two lists, a smaller tracking panel with its own row, and
 * a small tip with a close button. BossPage and TracePanel make the common parts under the member
 * names passed to them, and members then adjusts single ones, mostly so that long text shrinks
 * within a fixed width. The lists know their rows only by strings such as "fightboss.BossRender",
 * and the cell sizes given there repeat those of the rows, so both places have to change together.
 * In the tracking panel __note begins at y 260, just below the panel's height of 256.
 */
import { BossPage, Dot, EDGED, TracePanel } from '../parts';

/** A family of bosses: layers, the bosses of the chosen one, and what the chosen boss drops. */
export const BossHallView = (
  <BossPage
    scene="dragonCave"
    layers="__listLayer"
    layerCell={[190, 84]}
    layerShows="fightboss.BossLayerRender"
    bosses="__listBoss"
    bossCell={[246, 84]}
    bossShows="fightboss.BossRender"
    drops="__listDrop"
    name="__txtName"
    desc="__labDesc"
    left="__labLeft"
    refresh="__labTime"
    goLabel="Khiêu Chiến"
    members={{ __txtName: { x: 290, width: 356 }, __labLeft: { width: 100, overflow: 'shrink' }, __labTime: { width: 210, overflow: 'shrink' } }}
  >
    <button var="__btnAdd" look="gold" label="+" dot="__tispAdd" pale size={[34, 30]} x={356} bottom={30} />
    <button var="__btnHelp" label="?" look="quiet" size={[34, 34]} x={656} y={20} />
    <text var="__labPower" x={246} y={84} width={444} align="center" {...EDGED} />
    <text var="__labState" kind="time" fontSize={16} x={246} y={110} width={444} align="center" {...EDGED} />
    <button var="__btnAside" label="Bí Quyển" dot="__tispAside" x={524} bottom={152} size={[166, 40]} />
  </BossPage>
);

/**
 * The arrow is mirrored by scaleX -1. Its pivot is the middle of its 30 by 30 box, and x and y
 * place that pivot, so it turns on the spot and covers 131 to 161 across and 21 to 51 down.
 * Without the pivot the mirrored arrow would jump to the left of x. __labNote begins at y 38 and
 * __labMore at 58, so a note that wraps to a second line runs into the line below.
 */
export const BossLayerRender = (
  <cell size={[190, 84]}>
    <image skin="row" size={[190, 84]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[190, 84]} mark />
    <text var="__labName" kind="value" x={16} y={12} width={150} overflow="shrink" />
    <text var="__labNote" kind="note" x={16} y={38} width={164} wordWrap leading={0} overflow="shrink" />
    <text var="__labMore" kind="note" x={16} y={58} width={164} overflow="shrink" />
    <image var="__lock" skin="lock" right={2} y={10} size={[22, 22]} mark />
    <button var="__arrow" look="arrow" x={146} y={36} size={[30, 30]} pivotX={15} pivotY={15} scaleX={-1} mark />
    <Dot name="__tisp" right={-2} y={-4} />
  </cell>
);

/**
 * The picture ends at x 72 and the three texts start at 82, shrinking rather than passing 238.
 * __imgBounty comes after __imgHead in the order of drawing, so it lies over the picture's lower
 * right corner. The arrow's place is again that of its middle: with x 228 and y 60 it covers 213
 * to 243 and 45 to 75, within the cell of 246 by 84, and it can be turned there without moving.
 */
export const BossRender = (
  <cell size={[246, 84]}>
    <image skin="row" size={[246, 84]} />
    <image var="__imgSelect" name="selectBox" skin="rowChosen" size={[246, 84]} mark />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={8} center="y" size={[64, 64]} />
    <text var="__labName" kind="value" x={82} y={10} width={156} overflow="shrink" />
    <image var="__imgBounty" skin="fightboss/img_xs.png" x={46} y={46} size={[32, 32]} mark />
    <text var="__labPlace" kind="note" x={82} y={34} width={156} overflow="shrink" />
    <text var="__labTime" kind="note" x={82} y={56} width={156} overflow="shrink" />
    <button var="__arrow" look="arrow" x={228} y={60} size={[30, 30]} pivotX={15} pivotY={15} rotation={90} mark />
  </cell>
);

/** The bosses of a map: who lives, when the others return, and the way to each. */
export const BossTraceView = (
  <TracePanel
    size={[280, 256]}
    ground="__ground"
    titleText="__labName"
    count="__labLeft"
    add="__btnAdd"
    addDot="__tispAdd"
    list="__list"
    cell={[260, 36]}
    shows="fightboss.BossTraceRender"
    members={{ __labLeft: { width: 96, overflow: 'shrink' }, __list: { height: 122 } }}
  >
    <button var="__btnSeek" label="Gọi Tiên Minh" size={[150, 34]} center="x" bottom={10} labelSize={15} />
    <button var="__btnAside" label="Bí Quyển" dot="__tispAside" x={116} y={46} size={[108, 30]} labelSize={15} />
    <button var="__btnHall" look="arrow" size={[30, 30]} right={8} y={10} />
    <group var="__note" y={260} size={[280, 62]} mark>
      <image skin="plate" size={[280, 62]} />
      <text var="__labNote" fontSize={15} x={14} y={9} size={[256, 46]} wordWrap leading={4} stroke={1} />
    </group>
  </TracePanel>
);

/**
 * The right end serves two states. __labTime fills 160 to 254, while __imgBounty takes 160 to 190
 * and __btn 194 to 254, so the badge and the button fit side by side but neither goes together
 * with the time. The tracking list is 122 high, so at most three rows of 36 are seen whole.
 */
export const BossTraceRender = (
  <cell size={[260, 36]}>
    <image skin="stripe" size={[260, 36]} />
    <image var="__imgSword" skin="common/img_zzmb_gong.png" emblem="crossed-swords" x={6} y={8} size={[20, 20]} mark />
    <text var="__labName" x={8} y={7} width={150} overflow="shrink" stroke={1} />
    <image var="__imgBounty" skin="fightboss/img_xs.png" x={160} y={3} size={[30, 30]} mark />
    <text var="__labTime" kind="time" color="#ff3d3d" x={160} y={8} width={94} align="right" overflow="shrink" stroke={1} />
    <button var="__btn" look="gold" label="Đi" size={[60, 30]} x={194} y={3} labelSize={15} mark />
  </cell>
);

/** Stands below the hall's icon after a rebirth: other bosses suit the player now. */
export const WildBossTipsView = (
  <view size={[250, 76]}>
    <image skin="tipPlain" size={[250, 76]} />
    <text var="__labTips" x={16} y={14} size={[196, 52]} wordWrap leading={4} />
    <button var="__btnClose" look="close" right={4} y={6} size={[28, 28]} />
  </view>
);
