/** Nobody is there: the client saves power. */
export default (
  <view size={[760, 300]}>
    <image skin="drum" center="x" y={-150} size={[600, 600]} alpha={0.14} />
    <image skin="plateCenter" center="x" y={66} size={[900, 184]} />
    <text text="Đang nghỉ ngơi" kind="title" fontSize={40} y={84} size={[760, 54]} align="center" />
    <image skin="lineCenter" center="x" y={146} size={[560, 3]} />
    <text text="Trò chơi đang tiết kiệm điện, tự đánh vẫn tiếp tục." fontSize={20} y={164} size={[760, 28]} align="center" />
    <text text="Nhấn bất kỳ đâu để quay lại" kind="dim" fontSize={18} y={200} size={[760, 28]} align="center" />
  </view>
);
