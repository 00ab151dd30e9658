/** The name of a function that has just opened, as a picture. */
export default (
  <view size={[560, 240]} mouseThrough>
    <image var="__desc" size={[560, 240]} />
  </view>
);
