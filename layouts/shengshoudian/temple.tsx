/*
 * Lays out the temple's pages: a paged ranking, the list of privileges, and the dialog for one
 * that has become active. Both lists have a `__labNone` text lying over their middle, meant for
 * when there are no rows. In the ranking the left arrow is mirrored about its middle, so its x of
 * 414 is its centre while the right arrow's 564 is its edge; both end up 16 from the page number.
 * The privilege list is 640 wide for cells of 624, which leaves 16 at the side for scrolling.
 */
import { EDGED, ListPanel, PlacePanel } from '../parts';

/** Who has won what from the holy beasts. */
export const ShengsDianRankView = (
  <ListPanel scene="totems" cell={[940, 48]} shows="shengshoudian.ShengsDianRankRender" columns={1} members={{ __list: { height: 430 } }}>
    <text var="__labNone" kind="heading" text="Chưa ai nhận thưởng từ Thánh Thú" y={270} size={[996, 28]} align="center" mark {...EDGED} />
    <button var="__btnLeft" look="arrow" x={414} bottom={32} size={[36, 36]} pivotX={18} scaleX={-1} />
    <text var="__labPage" kind="value" bottom={40} center="x" width={100} align="center" />
    <button var="__btnRight" look="arrow" x={564} bottom={32} size={[36, 36]} />
  </ListPanel>
);

/**
 * Its size must match the `cell` given in `ShengsDianRankView`.
 */
export const ShengsDianRankRender = (
  <cell size={[940, 48]}>
    <image skin="row" size={[940, 48]} />
    <text var="__labName" kind="value" x={24} y={13} width={240} overflow="shrink" />
    <text var="__labLevel" kind="note" x={290} y={15} width={110} />
    <text var="__labPower" kind="note" x={420} y={15} width={180} />
    <text var="__labDesc" kind="value" x={620} y={13} width={296} align="right" overflow="shrink" />
  </cell>
);

/** Privileges of the holy beasts' temple. */
export const TeQuanView = (
  <view size={[996, 579]}>
    <PlacePanel name="totems" x={8} y={12} size={[980, 555]} isDark />
    <list var="__list" x={186} y={30} size={[640, 519]} cell={[624, 84]} shows="valdprivilege.ValddetailRender" columns={1} gap={0} scroll />
    <text var="__labNone" kind="heading" text="Chưa có Đặc Quyền Thánh Thú nào" y={276} size={[996, 28]} align="center" mark {...EDGED} />
  </view>
);

/** A privilege of the temple has become active: what brought it. */
export const ShengsDianTqDialog = (
  <dialog size={[420, 290]} autoDestroyAtClosed>
    <frame title="Đặc Quyền Thánh Thú" />
    <item var="__item" center="x" y={66} size={[72, 72]} />
    <text var="__txtName" kind="name" x={30} y={148} size={[360, 30]} align="center" overflow="shrink" />
    <text var="__txtTime" kind="note" x={30} y={184} width={360} align="center" />
    <button var="__btn" look="gold" label="Xác nhận" center="x" bottom={22} size={[160, 46]} />
  </dialog>
);
