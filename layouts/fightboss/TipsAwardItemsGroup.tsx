/** What a boss may drop, in the tip about it. */
export default (
  <view size={[291, 140]} inline>
    <list var="__listaward" items columns={4} gap={[11, 6]} size={[291, 137]} />
  </view>
);
