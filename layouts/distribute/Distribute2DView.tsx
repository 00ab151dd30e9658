/** The name of a function that has just opened, as large as an event. */
export default (
  <view size={[560, 220]} mouseThrough>
    <image skin="plateCenter" y={50} size={[560, 120]} />
    <image var="__desc" size={[560, 220]} />
  </view>
);
