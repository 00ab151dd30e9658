/** What the role does by itself, over the skills. */
export default (
  <view size={[320, 34]} inline mouseThrough>
    <image skin="plate" size={[320, 34]} />
    <label var="__text" y={6} width={320} height={22} fontSize={18} color="#f0d596" stroke={2} align="center" />
  </view>
);
