/** A chosen avatar and the frame round it. They lie over the picture that a screen shows of a player: the round middle is as large as that. */
export default (
  <view size={[148, 148]} mouseThrough>
    <image var="__head" x={20} y={20} size={[108, 108]} mouseEnabled={false} visible={false} />
    <image var="__frame" size={[148, 148]} mouseEnabled={false} visible={false} />
  </view>
);
