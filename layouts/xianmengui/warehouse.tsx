/*
 * Lays out the guild warehouse window, with the stock at the left and the log of who received what
 * at the right, and two smaller windows for giving an item away and for the boss ranking. Each
 * list names its row by a string in `shows`, and the row's size must agree with the list's `cell`.
 */
import { Caption, Guildless, ListDialog, PlacePanel } from '#layout/parts';

/**
 * Used by both list and row. With the gap of 6 a row takes 90, so five rows need 444 of the list's
 * 450; the 24 left over in width stay free beside the rows.
 */
const ITEM = [478, 84] as const;
const MEMBER = [520, 52] as const;

/** What is there and when it ends; who has got what. */
export const XianmengWareHouseDialog = (
  <dialog size={[960, 600]} autoDestroyAtClosed>
    <frame title="Kho Tiên Minh" />
    <PlacePanel name="armoury" x={16} y={48} size={[516, 474]} isDark />
    <list var="__list" x={28} y={60} size={[502, 450]} cell={ITEM} shows="xianmengui.XianmengWareHouseItemRender" columns={1} gap={6} scroll />
    <text var="__txtNone" kind="dim" text="Kho đang trống" x={60} y={270} width={428} align="center" mark />
    <image skin="panel" x={542} y={48} size={[402, 474]} />
    <Caption text="Ai đã nhận gì" x={556} y={58} width={240} />
    <list var="__listLog" x={556} y={100} size={[384, 410]} cell={[366, 48]} shows="xianmengui.XianmengWareHouseRender" columns={1} gap={2} scroll />
    <text var="__txtNobody" kind="dim" text="Chưa ai nhận gì" x={556} y={270} width={366} align="center" mark />
    <button var="__btnRank" label="Công đánh BOSS" right={24} bottom={18} size={[190, 50]} />
    <text var="__txtLeft" kind="note" x={28} bottom={34} width={640} />
    <Guildless place="armoury" size={[928, 536]} note="Cả Tiên Minh cùng săn BOSS, đồ rơi về kho. Mỗi ngày ai cũng được lấy 2 món." />
  </dialog>
);

/**
 * The button starts at 478 - 14 - 112 = 352, and the name ends at 338, shrinking when it is
 * longer.
 */
export const XianmengWareHouseItemRender = (
  <cell size={ITEM}>
    <image skin="row" size={ITEM} />
    <item var="__item" x={12} y={10} />
    <text var="__txtName" x={88} y={18} width={250} overflow="shrink" />
    <text var="__txtTime" kind="note" x={88} y={46} width={240} />
    <button var="__btn" look="jade" label="Tặng" right={14} center="y" size={[112, 40]} />
  </cell>
);

/**
 * A row of the log, not of the stock. The text may wrap within 44, and the line begins at 45, so a
 * taller text would run into it.
 */
export const XianmengWareHouseRender = (
  <cell size={[366, 48]}>
    <text var="__txt" kind="note" fontSize={15} stroke={1} size={[366, 44]} valign="middle" wordWrap />
    <image skin="line" bottom={0} size={[366, 3]} />
  </cell>
);

export const XianmengWareHouseGiveDialog = (
  <ListDialog title="Tặng Cho Ai" size={[590, 560]} cell={MEMBER} shows="xianmengui.XianmengWareHouseGiveRender" columns={1} autoDestroyAtClosed />
);

/**
 * The columns are packed tight: the count ends at 384 + 26 = 410, just where the button begins
 * (520 - 10 - 100). Widening either makes them overlap.
 */
export const XianmengWareHouseGiveRender = (
  <cell size={MEMBER}>
    <image skin="stripe" size={MEMBER} />
    <text var="__txtName" kind="value" x={16} y={15} width={160} overflow="shrink" />
    <text var="__txtPost" x={180} y={15} width={120} />
    <text kind="dim" text="Còn nhận" x={304} y={15} width={74} />
    <text var="__txtTime" kind="heading" x={384} y={14} width={26} />
    <button var="__btn" look="jade" label="Tặng" right={10} center="y" size={[100, 38]} />
  </cell>
);

export const XianmengWareHouseMzBossDialog = (
  <ListDialog title="Công Đánh BOSS" size={[520, 520]} cell={[456, 44]} shows="xianmengui.XianmengWareHouseRankRender" columns={1} autoDestroyAtClosed>
    <text var="__txtNone" kind="dim" text="Hôm nay chưa có trận BOSS Chiến Minh" x={30} y={250} width={460} align="center" mark />
  </ListDialog>
);

/**
 * The size is written out here and again in the ranking list's `cell`; change both together.
 */
export const XianmengWareHouseRankRender = (
  <cell size={[456, 44]}>
    <image skin="stripe" size={[456, 44]} />
    <text var="__txtRank" kind="heading" x={10} y={10} width={50} align="center" />
    <text var="__txtName" kind="value" x={72} y={11} width={200} overflow="shrink" />
    <text var="__txtDmg" x={280} y={11} width={160} align="right" />
  </cell>
);
