/** Something of the rarest kind was won. */
export default (
  <dialog size={[640, 420]}>
    <image skin="tipPlain" size={[640, 420]} />
    <image skin="drum" var="__drum" x={320} y={210} size={[400, 400]} anchorX={0.5} anchorY={0.5} alpha={0.6} />
    <image skin="title" center="x" y={40} size={[440, 64]} />
    <text kind="title" text="Bảo vật xuất thế!" center="x" y={54} width={400} align="center" />
    <list var="__list" items columns={8} gap={8} x={30} y={168} size={[580, 72]} />
    <button var="__btn" look="gold" label="Nhận lấy" center="x" bottom={40} size={[180, 54]} />
  </dialog>
);
