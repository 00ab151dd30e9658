/** Says above everything that the server says nothing; also where a window's title would show through. */
export default (
  <view size={[340, 52]} inline mouseThrough>
    <image skin="tipPlain" size={[340, 52]} />
    <label y={14} width={340} height={24} kind="value" fontSize={18} align="center" text="Đang chờ máy chủ trả lời…" />
  </view>
);
