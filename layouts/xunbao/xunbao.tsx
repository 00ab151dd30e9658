/**
 * The first window is a bare frame; the second pages through a shop list. Its three columns fill
 * the width exactly: 3 x 340 + 2 x 16 = 1052.
 */
export const XunBaoDialog = (
  <dialog size={[1010, 622]}>
    <frame title="Tầm Bảo" />
  </dialog>
);

/** What the points of the hunt buy, nine to a page. */
export const XunBaoMallDialog = (
  <dialog size={[1100, 560]}>
    <frame title="Đổi Điểm Tầm Bảo" />
    <text var="__txtRule" kind="dim" x={28} y={54} width={720} />
    <text var="__txtScore" kind="value" right={28} y={54} width={280} align="right" />
    <list var="__list" x={24} y={88} size={[1052, 394]} cell={[340, 122]} columns={3} rows={3} gap={[16, 8]} shows="shop.ShopRender" />
    <pages var="__pages" center="x" bottom={18} size={[200, 40]} />
  </dialog>
);
