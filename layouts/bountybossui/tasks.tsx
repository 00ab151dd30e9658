/*
 * Shows bounties as a row of tall cards, with the day's count, two card lines, a cost and two
 * buttons for the whole list below. Five cards fill the list: 5 * 188 + 4 * 6 = 964.
 */
import { EDGED, Scene } from '#layout/parts';

/** Bosses with a prize on their heads. */
export const BountyBossView = (
  <view size={[996, 579]}>
    <Scene name="pilgrimRoad" size={[996, 579]} />
    <list var="__list" cell={[188, 440]} shows="bountybossui.BountyBossRender" rows={1} gap={6} x={16} y={14} size={[964, 440]} />
    <text var="__labToday" x={20} y={468} width={360} {...EDGED} />
    <text var="__card1" kind="note" x={20} y={500} width={360} mouseEnabled {...EDGED} />
    <text var="__card2" kind="note" x={20} y={524} width={360} mouseEnabled {...EDGED} />
    <cost var="__imgCost" x={400} y={502} />
    <row gap={16} x={590} y={488}>
      <button var="__btnRefresh" label="Đổi nhiệm vụ" size={[180, 52]} />
      <button var="__btnAll" look="gold" label="Xong tất cả" size={[180, 52]} />
    </row>
  </view>
);

/**
 * The picture is wider than the card, so clipRect cuts it: -82 + 86 = 4 to 184 stays visible,
 * inside the 188. Button, claimed picture and dropped text share one place at the foot, so they
 * overlap if shown together. The drop button comes after the picture to lie over its corner.
 */
export const BountyBossRender = (
  <cell size={[188, 440]}>
    <image skin="row" size={[188, 440]} />
    <image var="__place" x={-82} y={98} size={[357, 200]} clipRect={{ x: 86, y: 0, width: 180, height: 200 }} />
    <text var="__labDesc" x={8} y={14} width={172} align="center" wordWrap />
    <row gap={2} x={30} y={70}>
      <clip var="__star1..5" skin="star" index={1} size={[24, 24]} mark />
    </row>
    <item var="__item1" x={24} y={304} />
    <item var="__item2" x={100} y={304} />
    <button var="__btn" look="gold" label="Nhận việc" dot="__bubble" center="x" y={386} size={[150, 40]} mark />
    <button var="__btnDrop" look="close" x={152} y={98} size={[28, 28]} mark />
    <image var="__imgOver" skin="claimed" center="x" y={380} size={[120, 58]} mark />
    <text var="__labDropped" kind="bad" text="Đã bỏ" x={8} y={394} width={172} align="center" mark />
  </cell>
);
