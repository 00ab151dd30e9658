/** Somebody has won something great. */
export default (
  <view size={[270, 200]}>
    <image skin="tipPlain" size={[270, 200]} mouseEnabled />
    <text var="__labWho" kind="value" x={14} y={12} width={210} overflow="shrink" />
    <text var="__labWhere" kind="note" x={14} y={38} width={242} overflow="shrink" />
    <item var="__item" x={14} y={66} />
    <text var="__labItem" kind="name" fontSize={16} x={90} y={84} width={168} overflow="shrink" />
    <text var="__labTime" kind="note" x={14} y={140} width={242} />
    <check var="__checkTips" label="Không hiện nữa" x={14} y={162} size={[200, 30]} />
    <button var="__closeBtn" look="close" size={[30, 30]} right={4} y={4} />
  </view>
);
