/** Spirit jade, for sale beside whatever takes it. */
export default (
  <dialog size={[548, 622]} autoDestroyAtClosed>
    <frame title="Trợ Lực Linh Ngọc" />
    <text var="__desc" kind="dim" x={28} y={52} size={[326, 48]} valign="middle" wordWrap />
    <button var="__btnExtra" label="Đổi KNB" right={26} y={54} size={[150, 44]} />
    <list var="__list" x={26} y={108} size={[500, 492]} cell={[231, 246]} columns={2} gap={[12, 8]} shows="common.RechargeRender" scroll />
  </dialog>
);
