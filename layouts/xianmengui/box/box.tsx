/*
 * Draws the dialog of guild boxes and the smaller one for helping with a box or taking its prizes.
 * The left list holds the player's boxes, the middle shows one of them, and the right list names
 * those who want help, with cells from XianmengBoxBtnRender in its own file. Several parts share
 * one spot and stand for different states: __btnInvite and __btnTake have the same rectangle, and
 * in the small dialog __imgHelp overlaps __list. Showing both of such a pair would draw one over
 * the other.
 */
import { EDGED, Guildless, SceneIn } from '#layout/parts';

/**
 * Three rows fill the list to the pixel: 3 × 150 + 2 × 12 = 474. A taller box or a wider gap needs
 * a taller list.
 */
const BOX = [220, 150] as const;

/** The player's boxes, the one that opens, and who else needs a hand. */
export const XianMengBoxDialog = (
  <dialog size={[900, 560]} autoDestroyAtClosed>
    <frame title="Rương Trợ Lực" />
    <list var="__list1" x={24} y={56} size={[220, 474]} cell={BOX} shows="xianmengui.box.XianmengBoxRender" columns={1} rows={3} gap={12} />
    <image skin="panel" x={258} y={56} size={[340, 480]} />
    <SceneIn name="treasury" feet={[428, 300]} room={[261, 59, 334, 474]} />
    <image var="__imgBox" skin="xianmengbox/img_box_1.png" x={368} y={110} size={[120, 120]} />
    <text var="__txtBox" kind="heading" x={274} y={254} width={308} align="center" {...EDGED} />
    <text var="__txtTime" x={274} y={288} width={308} align="center" wordWrap />
    <text var="__txtHelpers" kind="note" x={274} y={346} width={308} align="center" wordWrap />
    <button var="__btnInvite" look="gold" label="Gọi trợ lực" x={328} y={460} size={[200, 56]} />
    <button var="__btnTake" look="gold" label="Nhận" dot="__dotTake" x={328} y={460} size={[200, 56]} mark />
    <image skin="panel" x={612} y={56} size={[268, 480]} />
    <text kind="heading" text="Ai cần trợ lực" x={628} y={70} width={236} />
    <list var="__list2" x={624} y={106} size={[246, 418]} cell={[240, 40]} shows="xianmengui.box.XianmengBoxBtnRender" columns={1} gap={10} scroll="hidden" />
    <text var="__txtNone" kind="dim" text="Chưa có ai cần trợ lực" x={628} y={280} width={236} align="center" mark />
    <Guildless place="treasury" size={[868, 496]} note="Điểm danh và hạ BOSS Tiên Minh để có rương. Mọi người giúp nhau mở." />
  </dialog>
);

/**
 * The button and the prizes both lie in the lower part, from y 98 and y 92, so a box has room for
 * one or the other. The prize list is scaled to 0.75, which shrinks its gap too, from 8 to 6.
 */
export const XianmengBoxRender = (
  <cell size={BOX}>
    <image skin="row" size={BOX} />
    <image var="__imgBox" skin="xianmengbox/img_box_1.png" x={14} y={16} size={[70, 70]} />
    <text var="__txtName" kind="value" x={92} y={24} width={120} overflow="shrink" />
    <text var="__txtHas" kind="dim" x={92} y={52} width={120} />
    <button var="__btn" look="jade" label="Mở" dot="__tisp" x={40} y={98} size={[140, 38]} mark />
    <list var="__listPrizes" items columns={3} gap={8} x={18} y={92} scaleX={0.75} scaleY={0.75} />
  </cell>
);

/** Helps somebody's box, or takes what was in the own one. */
export const XianMengTypeBoxDialog = (
  <dialog size={[460, 340]} autoDestroyAtClosed>
    <frame />
    <image var="__imgTitle" skin="xianmengtc/img_tcbt_zl.png" words="Trợ Lực" center="x" y={4} size={[220, 32]} />
    <image var="__imgHelp" skin="xianmengbox/img_bx_2.png" emblem="three-friends" center="x" y={66} size={[90, 90]} />
    <list var="__list" x={116} y={78} columns={3} rows={1} gap={20} items />
    <text var="__txtDesc" x={36} y={172} size={[388, 70]} align="center" valign="middle" wordWrap />
    <button var="__btn" look="gold" label="Nhận" center="x" bottom={24} size={[200, 54]} />
  </dialog>
);
