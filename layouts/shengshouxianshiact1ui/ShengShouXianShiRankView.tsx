/** What the player has won in a draw, the newest first. */
export default (
  <view size={[300, 420]}>
    <image skin="tipPlain" size={[300, 420]} />
    <image skin="caption" x={10} y={10} size={[236, 34]} />
    <label text="Vận may của tôi" kind="heading" x={38} y={15} />
    <list var="__list" cell={[200, 40]} shows="treeplantdayxbui.TreePlantDayLuckyRender" columns={1} gap={8} scroll="hidden" x={22} y={58} size={[256, 346]} />
    <button var="__close" look="close" size={[32, 32]} right={6} y={8} />
  </view>
);
