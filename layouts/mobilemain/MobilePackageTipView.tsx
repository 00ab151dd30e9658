/** Above a phone's pack button while the pack is nearly full. */
export default (
  <view size={[340, 64]}>
    <image var="__imgBg" skin="tipPlain" size={[340, 64]} />
    <text var="__txt" text="Ba lô sắp đầy, <u>luyện hóa ngay</u>" x={16} size={[264, 64]} fontSize={20} valign="middle" mouseEnabled={false} />
    <button var="__close" look="close" x={286} y={10} size={[44, 44]} />
  </view>
);
