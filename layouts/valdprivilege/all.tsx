/*
 * Lays out the privilege screens: a tabbed dialog shell, a list of privileges with its row, a
 * panel of packs with its cell, and a page of three drop blocks. Each list names its cell by
 * string and repeats that cell's size. In the drop page the blocks step by 164, which is 156 of
 * height plus 8 between them. Its notes are numbered one behind the other fields: block 1 has
 * __active, block 2 has __active1 and block 3 has __active2.
 */
import { EDGED, HubDialog, PlacePanel, Stamp } from '#layout/parts';

/**
 * Holds no page of its own here, only the title and the shared tab cell.
 */
export const ValdpriAllDialog = <HubDialog size={[700, 560]} title="Đặc Quyền Đang Có" shows="common.HubTabRender" autoDestroyAtClosed />;

/**
 * Five rows of 84 take 420 of the 458 height, so a sixth needs the scroll. The empty text and the
 * hunt button lie over the list's own area.
 */
export const ValdContenView = (
  <view size={[686, 510]}>
    <PlacePanel name="treasury" x={12} y={12} size={[662, 486]} isDark />
    <list var="__list" x={26} y={26} size={[640, 458]} cell={[624, 84]} shows="valdprivilege.ValddetailRender" columns={1} gap={0} scroll />
    <text var="__nopri" text="Chưa có đặc quyền nào. Hạ BOSS để tìm Lệnh Ưu Đãi." fontSize={18} x={26} y={216} width={630} align="center" {...EDGED} mark />
    <button var="__btnHunt" look="gold" label="Săn BOSS" center="x" y={262} size={[180, 54]} mark />
  </view>
);

/**
 * The top line is tightly packed: __lblNum ends at 96 + 360 = 456 and __imgNow starts at 624 - 84
 * - 80 = 460, hence the shrinking overflow.
 */
export const ValddetailRender = (
  <cell size={[624, 84]}>
    <image skin="row" size={[624, 84]} />
    <item var="__item2" x={14} center="y" />
    <text var="__lblNum" kind="value" x={96} y={14} width={360} overflow="shrink" />
    <text var="__desc" kind="dim" x={96} y={44} width={510} overflow="shrink" />
    <text var="__clipHurtUp" kind="price" right={20} y={14} width={60} align="right" />
    <text var="__imgNow" kind="note" text="Hiện tại" right={84} y={16} width={80} align="right" mark />
  </cell>
);

/** Packs of privileges, three side by side. */
export const ValdprivilegePanel = (
  <content size={[990, 446]}>
    <image skin="panel" size={[990, 446]} />
    <list var="__list" x={20} y={20} size={[950, 406]} cell={[306, 406]} shows="valdprivilege.ValdPrivilegeRender" columns={3} gap={16} scroll="hidden" />
  </content>
);

/**
 * Three cells fill the panel's list, as 3 * 306 + 2 * 16 = 950. __btn2 and the __over stamp share
 * the bottom centre, so showing both makes them overlap.
 */
export const ValdPrivilegeRender = (
  <cell size={[306, 406]}>
    <image var="__bgskin" skin="valdprivilege/img_vltq_lbdk1.png" size={[306, 406]} />
    <image skin="mood/prize.png" x={33} y={14} size={[240, 240]} alpha={0.5} />
    <text var="__lblNum" kind="name" x={20} y={26} width={266} align="center" overflow="shrink" />
    <item var="__best" x={93} y={74} size={[120, 120]} />
    <list var="__list" items x={16} y={226} size={[274, 64]} columns={4} gap={6} />
    <button var="__btn2" look="jade" label="10K Xu mua" dot="__warning" center="x" bottom={28} size={[220, 50]} />
    <Stamp name="__over" kind="soldOut" center="x" bottom={24} />
    <image var="__disconut" skin="valdprivilege/img_ggjb_z1.png" words="Giá tốt" x={6} y={6} size={[76, 26]} mark />
  </cell>
);

/** What monsters have dropped today for privileges, and how much they may. */
export const ValdAttrView = (
  <view size={[686, 510]}>
    {[1, 2, 3].map((_, i) => (
      <area x={12} y={12 + i * 164} size={[662, 156]}>
        <image skin="panel" size={[662, 156]} />
        <text var={`__name${i + 1}`} kind="heading" x={24} y={20} width={160} />
        <text var={`__l${i + 1}`} kind="value" x={200} y={20} width={430} />
        <text var={`__desc${i + 1}`} kind="dim" x={24} y={62} size={[610, 76]} wordWrap leading={6} />
        <text var={i ? `__active${i}` : '__active'} kind="note" text="Chưa có đặc quyền này" x={24} y={62} width={610} mark />
      </area>
    ))}
  </view>
);
