/**
 * Puts a time text and one button into a strip along the page's top edge.
 */
export default (
  <content size={[996, 580]}>
    <image skin="panel" x={0} y={0} size={[990, 64]} />
    <text var="__lblTime" kind="time" x={24} y={20} width={480} />
    <button var="__btnGo" look="gold" label="Đi quay thưởng" right={24} y={8} size={[180, 48]} />
  </content>
);
