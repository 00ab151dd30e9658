/*
 * Lays out the realm page, the view shown after a new realm, and a small window of things on sale
 * for a task. The page has three parts: what the next realm brings at the left, the present realm
 * in the middle, and up to four tasks with the breakthrough button at the right.
 * `RealmBreakRender` and `RealmOpenRender` use the same member names, `__btn` and `__desc`, for a
 * row and for a card. In each task row the button, the help button and the done mark take the same
 * corner, so the help button starts hidden.
 */
import { EDGED, PlacePanel, Scene } from '#layout/parts';

/**
 * Shared by the page and by `RealmOpenView`, which also takes its inner picture from it: 996 - 16
 * by 579 - 16 gives 980 by 563, a rim of 8 all round. `as const` keeps it a pair, so that
 * `size[0]` and `size[1]` are known to be there.
 */
const size = [996, 579] as const;
/**
 * For the two side panels of `RealmView1`; the middle has no panel, and the scene stays clear
 * there.
 */
const over = 0.8;
/**
 * Left edge of the task panel, which ends at 652 + 336 = 988. Task rows are 94 apart from y 58:
 * the fourth starts at 58 + 94 * 3 = 340 and ends at 430, just above `__needLevel` at 444. A fifth
 * row would run into that text and the button below it.
 */
const RIGHT = 652;

/** What the level asks for, the way to the next one, and what that brings. */
export const RealmView1 = (
  <view size={size}>
    <Scene name="thunder" size={size} />
    <group var="__next" mouseThrough>
      <image skin="panel" x={8} y={8} size={[258, 563]} alpha={over} />
      <text text="Cảnh giới kế tiếp" kind="heading" x={24} y={22} width={226} align="center" />
      <text var="__nextName" kind="name" x={24} y={50} width={226} align="center" overflow="shrink" />
      <image skin="lineCenter" x={24} y={84} size={[226, 3]} />
    </group>
    <list var="__list" x={18} y={98} size={[238, 410]} cell={[238, 84]} shows="realm.RealmBreakRender" columns={1} gap={6} scroll="hidden" />
    <button var="__tisheng" label="Tăng tiến" x={57} y={516} size={[160, 44]} />

    <text var="__name" kind="title" fontSize={26} x={274} y={8} width={370} align="center" stroke={2} strokeColor="#05070b" />
    <image var="__imgfightdi" skin="plateCenter" x={336} y={410} size={[246, 34]} mark />
    <digits var="__fontFight" value="" x={349} y={404} size={[220, 46]} />
    <group var="__spArrowDown" x={443} y={442} size={[32, 36]} mouseEnabled={false}>
      <image var="__imgArrowDown" skin="up" x={0} y={0} size={[28, 30]} scaleY={-1} />
    </group>
    <button var="__btnPelletQ" label="Dùng Thần Đan" dot="__warningPellet" x={359} y={516} size={[200, 48]} />

    <group var="__tasks" mouseThrough>
      <image skin="panel" x={RIGHT} y={8} size={[336, 563]} alpha={over} />
      <text text="Nhiệm vụ cảnh giới" kind="heading" x={RIGHT + 20} y={22} width={240} />
      <button var="__imgtips" label="?" x={RIGHT + 286} y={16} size={[34, 34]} />
    </group>
    {[1, 2, 3, 4].map((n) => (
      <area x={RIGHT + 12} y={58 + 94 * (n - 1)} size={[312, 90]}>
        <image var={`__line${n}`} skin="row" size={[312, 86]} />
        <text var={`__condition${n}`} x={16} y={0} size={[180, 86]} valign="middle" wordWrap />
        <button var={`__btn${n}`} look="gold" dot={`__warning${n}`} pale x={202} y={24} size={[98, 38]} />
        <button var={`__help${n}`} look="quiet" label="Trợ Lực" labelSize={15} x={202} y={46} size={[98, 34]} visible={false} />
        <image var={`__imgcom${n}`} skin="done" x={198} y={22} size={[106, 40]} mark />
      </area>
    ))}
    <text var="__needLevel" x={RIGHT + 16} y={444} width={304} align="center" {...EDGED} />
    <button var="__btndu" look="gold" label="Đột Phá" dot="__warningDu" pale x={RIGHT + 68} y={488} size={[200, 60]} />
  </view>
);

/** One thing that a realm brings, and where it is. */
export const RealmBreakRender = (
  <cell size={[238, 84]}>
    <image skin="row" size={[238, 84]} />
    <button var="__btn" skin="activityicon/icon-11000.png" states={3} x={8} y={5} size={[72, 74]} />
    <text var="__desc" x={88} y={4} size={[142, 76]} valign="middle" wordWrap />
  </cell>
);

/** The same as a card. */
export const RealmOpenRender = (
  <cell size={[200, 210]}>
    <image skin="thin" size={[200, 210]} />
    <button var="__btn" skin="activityicon/icon-11000.png" states={3} center="x" y={20} size={[90, 92]} />
    <text var="__desc" x={14} y={120} size={[172, 84]} align="center" wordWrap />
  </cell>
);

/** After a new realm: what the one after it will bring. */
export const RealmOpenView = (
  <view size={size} autoDestroyAtClosed>
    <image skin="tipPlain" size={size} mouseEnabled />
    <PlacePanel name="cloudSea" x={8} y={8} size={[size[0] - 16, size[1] - 16]} isDark />
    <text text="Cảnh giới kế tiếp" kind="heading" x={0} y={70} width={996} align="center" />
    <image var="__lev" skin="realmopen/img_jj_jd1.png" center="x" y={104} size={[320, 72]} />
    <list var="__list" x={74} y={206} size={[848, 210]} cell={[200, 210]} shows="realm.RealmOpenRender" columns={4} rows={1} gap={16} />
    <button var="__btnenter" look="gold" label="Đã rõ" center="x" y={450} size={[200, 54]} />
    <text var="__txtTime" kind="note" x={0} y={514} width={996} align="center" />
  </view>
);

/** What helps with a task of the realm, for sale beside it. Its screen sizes it by their number. */
export const RealmhintDialog = (
  <dialog size={[290, 245]} autoDestroyAtClosed>
    <image var="__imgbg" skin="tipPlain" size={[290, 245]} />
    <list var="__list" x={15} y={12} size={[260, 220]} columns={1} gap={0} scroll="hidden" shows="realm.RealmHintRender" cell={[260, 80]} />
  </dialog>
);

/**
 * The picture is 76 high in a cell of 80; as the list has no gap, those 4 are what parts the rows.
 * The boxes of `__price` and `__left` overlap from 160 to 166, and aligning `__left` to the right
 * keeps the two texts apart as long as they are short.
 */
export const RealmHintRender = (
  <cell size={[260, 80]}>
    <image skin="row" size={[260, 76]} />
    <item var="__item" x={8} y={8} size={[60, 60]} />
    <text var="__name" kind="value" x={78} y={10} width={174} overflow="shrink" />
    <image skin="gold" x={76} y={40} size={[26, 26]} />
    <text var="__price" kind="price" x={106} y={43} width={60} />
    <text var="__left" kind="note" x={160} y={44} width={90} align="right" />
  </cell>
);
