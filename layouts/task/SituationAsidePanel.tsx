/** A line of the story, told at the side of what happens. */
export default (
  <view size={[760, 110]} mouseThrough>
    <image skin="plateCenter" size={[760, 110]} />
    <image skin="lineCenter" x={130} y={14} size={[500, 3]} />
    <text var="__txt" italic fontSize={21} leading={6} color="#f8e7b6" x={90} y={28} width={580} align="center" wordWrap stroke={2} />
    <image skin="lineCenter" x={130} y={94} size={[500, 3]} />
  </view>
);
