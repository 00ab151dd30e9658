/** What stands over the head was shot down, and when it comes back. */
export default (
  <view size={[340, 130]} mouseThrough>
    <image skin="tipPlain" size={[340, 130]} mouseEnabled />
    <text var="__lblName" x={20} y={16} width={270} wordWrap />
    <text var="__desc" kind="time" x={20} y={98} width={300} align="center" />
    <button var="__closeBtn" look="close" size={[32, 32]} right={6} y={6} />
  </view>
);
