/** What can come out of a gift; its screen centres few things. */
export const AutoLiBaoShowDialog = (
  <dialog size={[420, 300]} autoDestroyAtClosed>
    <frame title="Phần Thưởng" />
    <image skin="panel" x={16} y={56} size={[388, 226]} />
    <list var="__listaward" x={30} y={82} size={[372, 180]} columns={5} gap={[10, 14]} items scroll />
  </dialog>
);

/** One thing to choose. */
export const AutoLiBaoSelectRender = (
  <cell size={[96, 132]}>
    <item var="__icon" x={16} y={6} size={[64, 64]} />
    <clip var="__select" skin="check" clipY={3} x={32} y={75} size={[32, 32]} />
    <text var="__desc" kind="note" x={0} y={106} width={96} align="center" overflow="shrink" />
  </cell>
);

/** Opens a gift of which the player takes one thing. */
export const GiftChoiceDialog = (
  <dialog size={[660, 296]} autoDestroyAtClosed>
    <frame title="Chọn Phần Thưởng" />
    <image skin="panel" x={16} y={54} size={[628, 156]} />
    <list var="__list" x={30} y={66} size={[600, 136]} cell={[96, 132]} gap={[4, 8]} shows="item.AutoLiBaoSelectRender" scroll="hidden" />
    <button var="__btnShow" label="Xem tất cả" x={150} bottom={22} size={[150, 46]} />
    <button var="__btnOk" look="gold" label="Nhận" x={360} bottom={22} size={[150, 46]} />
  </dialog>
);

/** Exchanges points for an item. */
export const ExchangeBuyDialog = (
  <dialog size={[460, 350]}>
    <frame title="Đổi Vật Phẩm" />
    <image skin="panel" x={20} y={54} size={[420, 190]} />
    <item var="__icon" x={40} y={74} size={[72, 72]} />
    <text var="__lblName" kind="name" x={130} y={72} width={290} overflow="shrink" />
    <text var="__lblLimit" kind="note" x={130} y={102} width={290} />
    <text var="__lblPrice" kind="text" x={130} y={128} width={290} />
    <text var="__lblSum" kind="value" x={130} y={154} width={290} />
    <pages var="__btnPageTurn" x={90} y={194} size={[200, 40]} />
    <button var="__btnMax" label="Tối đa" x={310} y={194} size={[96, 40]} />
    <button var="__btnNo" label="Hủy" x={60} bottom={24} size={[150, 48]} />
    <button var="__btnOk" look="gold" label="Đổi" x={250} bottom={24} size={[150, 48]} />
  </dialog>
);
