/** Who attacks the player. A press on him strikes back. */
export const EnermyView = (
  <view size={[216, 56]} inline mouseThrough>
    <image var="__plate" skin="plate" size={[216, 56]} />
    <image var="__imgxzk" skin="chosenSlot" x={2} y={2} size={[52, 52]} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx1.png" x={6} y={6} size={[44, 44]} />
    <text var="__name" x={60} y={9} width={120} fontSize={16} overflow="shrink" color="#ff9c86" />
    <text var="__txtLevel" kind="note" x={60} y={31} width={100} />
    <button var="__closeBtn" look="close" x={184} y={14} size={[28, 28]} />
  </view>
);
