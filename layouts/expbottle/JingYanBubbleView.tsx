/** The last level is reached: what is left. */
export default (
  <view size={[272, 122]}>
    <image var="__imgBg" skin="tipPlain" size={[272, 122]} />
    <text var="__label" kind="heading" x={16} y={10} size={[210, 24]} fontSize={17} />
    <text var="__label1" x={16} y={38} size={[240, 22]} fontSize={14} />
    <text var="__label3" kind="good" x={16} y={62} size={[240, 22]} fontSize={15} bold />
    <text var="__label2" kind="dim" x={16} y={88} size={[240, 22]} fontSize={14} />
    <button var="__btn" look="close" x={236} y={6} size={[30, 30]} />
  </view>
);
