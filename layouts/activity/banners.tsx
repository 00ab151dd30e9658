/*
 * Builds two banners of one size from the same left part. words returns the picture and the group
 * of texts, and each banner adds its own buttons after them, so these lie on top. The arguments
 * must fit together: the time box starts at 20 and is 380 wide, so it ends at 400, just before the
 * info text at 410. In the first banner __boxLevel covers the place of that text, and __btn2,
 * __btnDay and __btnHasBuy share the upper right corner, so only one of each set can be seen
 * properly at a time.
 */
import { Dot } from '#layout/parts';
import type { Place } from '../../tools/layouts/elements';

/**
 * Shared by the picture and both views. The buttons hang from the right edge: one 140 wide starts
 * at 990 - 20 - 140 = 830, clear of the word group, which ends at 800. A narrower banner would
 * push them over the words.
 */
const size = [990, 124] as const;

/** What an activity is about, the time that is left, how far the player is. All end before the picture. Its name stands on its tab. */
const words = (time: number, info: Required<Pick<Place, 'x' | 'y' | 'size'>>) => [
  <image var="__imgbg" skin="unpack/img_hub_banner.jpg" size={size} />,
  <group var="__boxWords" size={[800, 124]}>
    <text
      var="__txtdesc"
      kind="heading"
      text="Nạp đủ mỗi mốc trong lễ hội để nhận quà."
      fontSize={20}
      x={28}
      y={10}
      size={[600, 56]}
      valign="middle"
      wordWrap
      leading={2}
      overflow="shrink"
    />
    <group var="__boxTitle" x={28} y={8} size={[620, 34]} />
    <image var="__imgTitle" mark />
    <group var="__boxTime" x={20} y={74} size={[time, 40]}>
      <image var="__imgTime" skin="clock" size={[time, 40]} />
      <text var="__txtTime" kind="time" x={50} y={1} size={[time - 60, 38]} valign="middle" wordWrap leading={-3} overflow="shrink" />
    </group>
    <text var="__txtinfo" kind="heading" text="Đã nạp: 8K Xu" {...info} valign="middle" wordWrap leading={-2} overflow="shrink" />
  </group>,
];

/** The banner with buttons that lead elsewhere, and for the privileges the award of the day. */
export const ActivitiesInfoPanel = (
  <view size={size} autoDestroyAtClosed>
    {words(380, { x: 410, y: 71, size: [230, 44] })}
    <group var="__boxLevel" x={404} y={68} size={[220, 50]} mark>
      <text var="__labLevel" kind="heading" text="Cấp 12" fontSize={16} x={8} width={204} overflow="shrink" />
      <image skin="bar" y={22} size={[220, 28]} />
      <bar var="__barLevel" fill="jade" x={8} y={29} size={[204, 14]} />
      <text var="__labLevelValue" text="120 / 300" fontSize={14} y={27} width={220} align="center" stroke={2} strokeColor="#0b0e14" />
    </group>
    <text var="__labCustom" kind="heading" x={660} y={22} width={310} align="right" mark />
    <button var="__btn1" look="gold" label="Đến Ngay" labelSize={16} right={20} y={68} size={[140, 44]} />
    <button var="__btn2" label="Xem bảng" labelSize={16} right={20} y={14} size={[140, 44]} />
    <button var="__btnDay" look="gold" label="Quà hôm nay" right={20} y={14} size={[150, 44]} mark />
    <Dot name="__imgDailyWarning" right={12} y={8} />
    <button var="__btnHasBuy" label="Đã nhận" right={20} y={14} size={[150, 44]} mark />
  </view>
);

/** The plain banner, which leads to recharging. */
export const ActivitiesInfoPanel1 = (
  <view size={size} autoDestroyAtClosed>
    {words(380, { x: 410, y: 71, size: [250, 44] })}
    <button var="__btn" look="gold" label="Đi nạp" right={20} y={68} size={[140, 44]} />
  </view>
);
