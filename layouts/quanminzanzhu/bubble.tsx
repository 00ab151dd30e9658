/** Below the sponsors' icon: what they have for this moment. */
export const QuanMinZanZhuBubble = (
  <view size={[250, 76]}>
    <group var="__box" size={[250, 76]}>
      <image skin="tipPlain" size={[250, 76]} />
      <text var="__txt" x={16} y={14} size={[218, 52]} wordWrap leading={4} />
    </group>
    <image var="__img" mark />
  </view>
);
