/** Window of the map; what it shows is a page of its own. */
export default (
  <dialog size={[990, 676]} autoDestroyAtClosed>
    <frame title="Bản Đồ" />
    <image var="__imgTitlebg" skin="lineCenter" x={24} y={35} size={[942, 3]} />
  </dialog>
);
