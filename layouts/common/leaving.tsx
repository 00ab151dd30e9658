// Of the words for day, hour, minute and second the digits know one letter each, and show it as players write it: 2p32s.

/** How long the player may stay in a dungeon. */
export const ComDuplicateTopView = (
  <view size={[420, 84]} mouseThrough>
    <image skin="plateCenter" size={[420, 84]} />
    <image var="__img" skin="common/img_fb_text_lkdjs.png" words="Rời phó bản sau" center="x" y={2} size={[220, 34]} />
    <digits var="__time" skin="common/img_ggsz_djs.png" sheet="0123456789àờúâ" words="0123456789nhps" value="" spaceX={-8} center="x" y={38} size={[380, 40]} />
    <text var="__labtime" kind="time" y={28} size={[420, 30]} align="center" visible={false} />
  </view>
);

/** The last minute before a map closes for the night. */
export const ComKuaFuLeaveTopView = (
  <view size={[460, 100]} mouseThrough>
    <image skin="plateCenter" size={[460, 100]} />
    <image var="__imgTitle" skin="common/img_zjmzmd_kfwf.png" center="x" y={4} size={[380, 34]} />
    <digits var="__time" look="damage" value="60" center="x" y={42} size={[90, 52]} />
  </view>
);
