/** A plate for one rolling number. */
export default (
  <view size={[220, 50]}>
    <digits value="0" size={[220, 50]} />
  </view>
);
