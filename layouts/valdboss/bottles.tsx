/*
 * Lays out a bottle round, with the board at the left and the round's prizes at the right. The
 * board list holds exactly eight cells: 4 * 146 + 3 * 6 = 602 wide and 2 * 180 + 6 = 366 high.
 * Prizes and their claimed stamps are two separate grids with different origins and gaps, so
 * moving one means moving the other.
 */
import { Caption, PlacePanel } from '../parts';

/** A round of bottles: eight to open, and what they hold. */
export const ValdBottleView = (
  <view size={[996, 579]}>
    <PlacePanel name="alchemy" x={12} y={12} size={[640, 555]} isDark />
    <text var="__labTimes" kind="value" x={36} y={28} width={300} />
    <check var="__check" label="Mở nhanh" x={500} y={24} size={[140, 30]} />
    <list var="__list" cell={[146, 180]} shows="valdboss.ValdBottleRender" columns={4} gap={6} x={31} y={64} size={[602, 366]} />
    <image var="__imgSelected" skin="rowChosen" size={[146, 180]} alpha={0.6} mark />
    <text var="__labCost" kind="dim" x={36} y={446} width={230} align="right" />
    <cost var="__imgItem" x={280} y={442} />
    <row gap={16} x={86} y={492}>
      <button var="__btnReturn" label="Quay lại" size={[140, 50]} />
      <button var="__btn" look="gold" label="Mở Ngẫu Nhiên" dot="__btnWarn" size={[210, 54]} />
      <button var="__btnRemake" label="Bỏ vòng này" size={[140, 50]} />
    </row>
    <image skin="panel" x={660} y={12} size={[324, 555]} />
    <Caption text="Phần thưởng vòng này" x={676} y={30} width={290} />
    <grid columns={3} gaps={[28, 36]} x={696} y={90}>
      <item var="__item1..8" />
    </grid>
    <grid columns={3} gaps={[18, 64]} x={690} y={126}>
      <image var="__ylq1..8" skin="claimed" size={[82, 40]} mark />
    </grid>
  </view>
);

/**
 * Shares its 146 by 180 size with the board's list cell and with __imgSelected. The item comes
 * after the bottle and so is drawn over it.
 */
export const ValdBottleRender = (
  <cell size={[146, 180]}>
    <image skin="row" size={[146, 180]} />
    <image var="__imgBottle" skin="valdbottleview/img_bossdd_p1.png" x={13} y={20} size={[120, 140]} />
    <item var="__item" x={40} y={62} />
  </cell>
);
