/** A skill has just been learned. */
export default (
  <view size={[560, 170]} inline>
    <image skin="plateCenter" size={[560, 170]} />
    <image skin="lineCenter" center="x" size={[460, 3]} />
    <image skin="lineCenter" center="x" y={167} size={[460, 3]} />
    <skill var="__skill" x={62} y={44} size={[84, 84]} />
    <text text="Lĩnh ngộ kỹ năng mới" kind="dim" x={168} y={24} width={330} />
    <text var="__name" kind="title" fontSize={28} x={168} y={46} width={330} overflow="shrink" />
    <text var="__desc" kind="text" x={168} y={88} width={330} wordWrap leading={4} />
  </view>
);
