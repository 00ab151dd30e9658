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

/** Something of the rarest kind was won. */
export const TrovePaperOverDialog = (
  <dialog size={[640, 420]}>
    <image skin="tipPlain" size={[640, 420]} />
    <image skin="drum" var="__drum" x={320} y={210} size={[400, 400]} anchorX={0.5} anchorY={0.5} alpha={0.6} />
    <image skin="title" center="x" y={40} size={[440, 64]} />
    <text kind="title" text="Bảo vật xuất thế!" center="x" y={54} width={400} align="center" />
    <list var="__list" items columns={8} gap={8} x={30} y={168} size={[580, 72]} />
    <button var="__btn" look="gold" label="Nhận lấy" center="x" bottom={40} size={[180, 54]} />
  </dialog>
);
