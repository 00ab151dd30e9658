/** The same for phones. */
export default (
  <view size={[280, 54]} inline mouseThrough>
    <image var="__bg" skin="plateRight" size={[280, 54]} />
    <label var="__labCity" x={12} y={4} width={200} height={24} fontSize={20} color="#ffef94" align="center" overflow="shrink" />
    <label var="__labPos" x={12} y={30} width={200} height={20} fontSize={16} color="#a6dfff" align="center" />
    <button var="__btnSwitch" skin="mapview/img_zjmsjd_jt1.png" x={218} y={0} size={[56, 56]} />
  </view>
);
