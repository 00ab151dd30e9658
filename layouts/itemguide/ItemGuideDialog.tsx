/** Where an item can be had: one button for each way. */
export default (
  <dialog size={[420, 300]}>
    <frame title="Tìm Ở Đâu" />
    <item var="__icon" center="x" y={58} size={[64, 64]} />
    <text var="__txtName" kind="name" x={30} y={126} size={[360, 30]} align="center" overflow="shrink" />
    <list var="__list" x={14} y={164} size={[392, 84]} cell={[72, 74]} gap={8} shows="itemguide.ItemGuideRender" />
    <text var="__txtNone" x={40} y={164} size={[340, 84]} align="center" valign="middle" wordWrap overflow="shrink" mark />
    <text var="__txtTime" kind="note" x={30} y={258} width={360} align="center" />
  </dialog>
);
