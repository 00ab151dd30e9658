import { Caption, PlacePanel } from '#layout/parts';

/** Goods, and beside them the cart that is paid at once. */
export const LinLangCarShop = (
  <content size={[990, 580]}>
    <list var="__list" x={0} y={4} size={[696, 568]} cell={[340, 122]} columns={2} gap={[10, 8]} shows="shop.ShopRender" scroll="hidden" />
    <PlacePanel name="market" x={702} y={4} size={[286, 568]} isDark />
    <Caption text="Giỏ Hàng" x={712} y={14} width={266} />
    <list
      var="__cart"
      x={710}
      y={56}
      size={[270, 336]}
      cell={[270, 78]}
      columns={1}
      gap={6}
      shows="linlangcarshop.LInLangCarShopSisterRender"
      scroll="hidden"
    />
    <text var="__none" kind="dim" x={722} y={200} size={[246, 50]} align="center" wordWrap text="Nhấn vào hàng để bỏ vào giỏ." visible={false} />
    <button var="__btnCoupon" label="Không dùng phiếu" labelSize={16} x={716} y={398} size={[258, 42]} />
    <text var="__sum" kind="dim" x={722} y={452} width={80} align="right" />
    <image skin="gold" x={806} y={446} size={[32, 32]} />
    <text var="__total" kind="price" x={842} y={450} width={130} fontSize={20} />
    <button var="__btnAgain" label="Mua lại" x={716} y={496} size={[112, 50]} />
    <button var="__btnPay" look="gold" label="Thanh toán" x={834} y={496} size={[140, 50]} />
  </content>
);

/** A line of the cart. */
export const LInLangCarShopSisterRender = (
  <cell size={[270, 78]}>
    <image skin="row" size={[270, 78]} />
    <item var="__item" x={8} y={11} size={[56, 56]} />
    <text var="__name" kind="value" x={72} y={8} width={150} overflow="shrink" fontSize={14} />
    <button var="__btn" look="close" right={4} y={4} size={[28, 28]} />
    <button var="__btnLess" label="-" x={70} y={36} size={[32, 32]} />
    <input var="__txtNumber" align="center" size={[50, 32]} x={104} y={36} restrict="0-9" text="1" />
    <button var="__btnAdd" label="+" x={156} y={36} size={[32, 32]} />
    <text var="__price" kind="price" x={192} y={42} width={70} align="right" overflow="shrink" />
  </cell>
);
