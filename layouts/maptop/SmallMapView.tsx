/** The map's name above the room for its picture. Picture, marks and the list beside them are placed by the screen. */
export default (
  <view size={[946, 596]}>
    <image var="__imgFrame" skin="panel" x={0} y={50} size={[712, 540]} />
    <image var="__mapName" x={206} y={2} size={[300, 48]} />
  </view>
);
