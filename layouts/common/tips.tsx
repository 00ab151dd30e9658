/** A text beside what it explains. */
export const CommonTips = (
  <tips size={[300, 44]}>
    <image var="__bg" skin="tipPlain" size={[300, 44]} />
    <text var="__labLabel" x={14} y={11} size={[280, 24]} wordWrap leading={8} />
  </tips>
);

/** A function that can be reached now: what it is, how long, and the way there. */
export const CommonBubbleTips = (
  <view size={[300, 190]}>
    <image skin="tipPlain" size={[300, 190]} />
    <image skin="drum" x={160} y={20} size={[150, 150]} alpha={0.1} />
    <image var="__imgTitle" skin="commonbubbletips/img_hdts_tt1.png" x={24} y={20} size={[216, 48]} />
    <text var="__label" kind="time" x={20} y={84} width={260} align="center" />
    <button var="__btnGo" look="gold" label="Đến Ngay" center="x" bottom={18} size={[170, 46]} />
    <button var="__close" look="close" right={6} y={8} size={[32, 32]} />
  </view>
);

/** Stands above a button of the main screen and says what waits there. The tip of its picture points down. */
export const CommonBubbleView = (
  <view size={[190, 74]}>
    <image var="__imgBg" skin="commonuncompress/img_tc_zb.png" size={[190, 74]} />
  </view>
);
