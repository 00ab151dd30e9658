/*
 * Builds two boards of the same 990 by 446 size, one for digging and one for choosing a prize.
 * Both repeat a group of parts per place and number their names from 1, so a screen can reach the
 * parts of one place by the same number. The light and the marks are single images written after
 * the places, so they draw over them.
 */
import { Caption, PlacePanel } from '#layout/parts';

/**
 * Side of a covered cell. The slot takes all of it, the cover stays 8 inside each edge and the
 * light reaches 6 beyond. The icon does not follow: its 80 and its offset of 19 are centred for
 * 118 only, since (118 - 80) / 2 = 19.
 */
const CELL = 118;
/**
 * Counts from 0 for the place but from 1 for the names. Number 6 has i = 5, so column 2 and row 1,
 * which gives x = 20 + 128 * 2 = 276 and y = 24 + 132 = 156. The last column ends at 394, leaving
 * the same 20 at the right of the 414 wide panel as at its left.
 */
const cells = Array.from({ length: 9 }, (_, i) => ({ n: i + 1, x: 20 + (CELL + 10) * (i % 3), y: 24 + (CELL + 14) * Math.floor(i / 3) }));

/** Nine covered cells, each with a prize; beside them what there is to find, and the one button that digs. */
export const WyHappyWbView = (
  <content size={[990, 446]}>
    <image skin="panel" size={[414, 446]} />
    {cells.map(({ n, x, y }) => [
      <image var={`__ground${n}`} skin="slot" x={x} y={y} size={[CELL, CELL]} />,
      <image var={`__cover${n}`} skin="maydayact/img_wb_cover.png" x={x + 8} y={y + 8} size={[CELL - 16, CELL - 16]} />,
      <item var={`__icon${n}`} x={x + 19} y={y + 19} size={[80, 80]} />,
    ])}
    <image var="__light" skin="chosenSlot" size={[CELL + 12, CELL + 12]} mark />
    <image var="__mark" skin="maydayact/img_wb_mark.png" size={[72, 72]} mark />
    <PlacePanel name="mine" x={426} size={[564, 446]} isDark />
    <Caption text="Có thể đào được" x={438} y={12} width={540} />
    <list var="__listaward" items columns={7} gap={10} x={454} y={62} size={[512, 140]} />
    <text var="__desc" kind="dim" x={454} y={222} size={[508, 48]} align="center" wordWrap />
    <text var="__showNum" kind="value" x={454} y={282} width={508} align="center" />
    <text var="__needDesc" x={454} y={308} width={508} align="center" />
    <cost var="__imgRender" x={640} y={340} />
    <button var="__btn" look="gold" label="Đào" dot="__warning" x={618} y={376} size={[180, 54]} />
  </content>
);

/** Goals for the day's recharge. Below the chosen one the prizes of which the player picks one. */
export const WyHappyView = (
  <content size={[990, 446]}>
    <list var="__tabs" size={[990, 44]} cell={[236, 44]} shows="activity.ActivityPartTabRender" gap={8} />
    <PlacePanel name="treasury" y={56} size={[990, 390]} isDark />
    <Caption name="__title" text="Chọn một món" x={20} y={70} width={950} />
    {[1, 2, 3, 4, 5].map((n) => [
      <image var={`__ground${n}`} skin="slot" x={50 + 180 * (n - 1)} y={132} size={[170, 150]} />,
      <item var={`__item${n}`} x={87 + 180 * (n - 1)} y={142} size={[96, 96]} />,
      <text var={`__name${n}`} kind="value" fontSize={14} x={56 + 180 * (n - 1)} y={246} size={[158, 30]} align="center" overflow="shrink" />,
    ])}
    <image var="__light" skin="chosenSlot" size={[182, 162]} mark />
    <image skin="bar" x={295} y={306} size={[400, 24]} />
    <bar var="__progress" fill="jade" x={305} y={311} size={[380, 14]} />
    <text var="__labProcess" text="45 / 60" fontSize={14} x={305} y={309} width={380} align="center" stroke={2} strokeColor="#0b0e14" />
    <button var="__btn" look="gold" label="Nhận" dot="__warning" x={405} y={360} size={[180, 54]} />
    <image var="__imgOver" skin="claimed" x={425} y={350} size={[140, 68]} mark />
  </content>
);
