/** Name of the map and the role's node, top right on the main screen. */
export default (
  <view size={[240, 34]} inline mouseThrough>
    <image var="__bg" skin="plateRight" size={[240, 34]} />
    <text var="__txtCityAndPos" x={3} y={8} width={201} height={20} fontSize={14} align="center" />
    <button var="__btnSwitch" look="arrow" x={217} y={17} size={[26, 26]} pivotX={13} pivotY={13} />
  </view>
);
