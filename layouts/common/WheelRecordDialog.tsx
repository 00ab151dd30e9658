/** What a wheel has brought the player, the newest first. */
export default (
  <dialog size={[400, 500]} autoDestroyAtClosed>
    <frame look="small" title="Nhật Ký Quay" />
    <image skin="panel" x={16} y={52} size={[368, 430]} />
    <text var="__txtNone" kind="note" text="Bạn chưa quay lần nào" x={16} y={250} width={368} align="center" mark />
    <list var="__list" x={32} y={64} size={[346, 406]} cell={[336, 28]} columns={1} gap={2} scroll />
  </dialog>
);
