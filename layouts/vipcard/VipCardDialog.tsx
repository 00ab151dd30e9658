/** Hosts the privilege cards and the pages that belong to them. */
export default (
  <dialog size={[962, 622]}>
    <frame title="Thẻ Đặc Quyền" />
    <list var="__tabList" x={-128} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} />
    <group var="__content" x={7} y={36} size={[948, 579]} mouseThrough />
  </dialog>
);
