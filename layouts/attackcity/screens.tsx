/*
 * Lays out a chapter screen, the cell for one stage and the dialog that opens a stage's details.
 * The group __map is empty here and lets the mouse through; the arrows come after it and so stay
 * on top. The left arrow is the right one mirrored, and its pivotX of 40 keeps it between x 10 and
 * 50 instead of flipping it off the edge. In the dialog, members places __count at y 310, right
 * under __perhour, beside the hourly item.
 */
import { AskDialog, Caption, Dot, EDGED, Items, Scene } from '../parts';

/** A chapter: its five stages on the way, and all that has grown there. */
export const AttackCityView = (
  <view size={[996, 579]}>
    <Scene name="pilgrimRoad" size={[996, 579]} />
    <text var="__labChapter" kind="title" center="x" y={14} width={300} align="center" />
    <group var="__map" size={[996, 460]} mouseThrough />
    <button var="__btnL" look="arrow" x={10} y={220} size={[40, 40]} scaleX={-1} pivotX={40} />
    <button var="__btnR" look="arrow" right={10} y={220} size={[40, 40]} dot="__warnRight" />
    <image skin="panel" x={8} y={474} size={[980, 96]} alpha={0.8} />
    <text var="__labGrows" kind="dim" x={28} y={492} width={300} />
    <text var="__labMost" kind="dim" x={28} y={522} width={300} />
    <Items name="__listAward" columns={5} x={360} y={490} />
    <button var="__btnAll" look="gold" label="Nhận cả chương" dot="__dotAll" size={[200, 56]} right={28} y={494} />
  </view>
);

/**
 * Light, slot and head share the centre (85, 58): -27 + 85, 6 + 52 and 14 + 44 all give 58, so
 * resizing one means moving it too. The light comes first to stay behind the others. __btnTake
 * lies over __labState, so the two should not show together.
 */
export const AttackCityInfoRender = (
  <cell size={[170, 190]}>
    <image var="__light" skin="mood/flash.png" x={0} y={-27} size={[170, 170]} />
    <image skin="slot" x={33} y={6} size={[104, 104]} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={41} y={14} size={[88, 88]} />
    <image skin="plateCenter" x={0} y={114} size={[170, 32]} />
    <text var="__labName" kind="value" x={6} y={119} width={158} align="center" overflow="shrink" />
    <text var="__labState" kind="note" y={150} width={170} align="center" {...EDGED} />
    <button var="__btnTake" look="gold" label="Nhận" size={[120, 34]} x={25} y={148} labelSize={15} mark />
    <Dot name="__tisp" x={124} y={2} />
  </cell>
);

/** What waits at a stage, and how strong one should be. */
export const AttackCityInfoDialog = (
  <AskDialog
    title="Ải"
    size={[560, 470]}
    text="__count"
    ok="__chanc"
    okLabel="Khiêu Chiến"
    autoDestroyAtClosed
    members={{ __count: { x: 124, y: 310, width: 390, height: 30, align: 'left', fontSize: 16 } }}
  >
    <text var="__mapnum" kind="name" x={30} y={58} width={500} align="center" />
    <text var="__fightpower" x={30} y={92} width={500} align="center" />
    <Caption text="Vượt qua lần đầu" x={40} y={126} width={220} />
    <Items name="__listAward" columns={6} x={40} y={164} />
    <Caption text="Chín theo giờ" x={40} y={238} width={220} />
    <Items name="__listAward1" columns={1} x={40} y={276} />
    <text var="__perhour" kind="dim" x={124} y={284} width={390} />
    <text var="__haspass" kind="good" text="Đã vượt qua" x={30} bottom={34} width={500} align="center" mark />
  </AskDialog>
);
