/** Hosts the privilege cards and the pages that belong to them. */
export default (
  <dialog size={[962, 622]}>
    <frame title="Thẻ Đặc Quyền" />
    <tabs var="__tab" look="edgeTab" down gap={8} x={-128} y={64} labels="Thẻ,Trợ Thủ" />
    <image var="__warn1" skin="dot" x={-16} y={60} visible={false} />
    <image var="__warn2" skin="dot" x={-16} y={118} visible={false} />
    <group var="__content" x={7} y={36} size={[948, 579]} mouseThrough />
  </dialog>
);
