/** Right half of the cover between two maps. */
export default (
  <view size={[1000, 1080]}>
    <image var="__right" skin="window" size={[1000, 1080]} />
    <image var="__place" size={[1000, 1080]} alpha={0.6} />
    <image var="__drum" skin="drum" x={0} y={240} size={[600, 600]} alpha={0.5} />
  </view>
);
