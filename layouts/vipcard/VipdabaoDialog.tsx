import { PlacePanel } from '#layout/parts';

/** Both month cards at once. */
export default (
  <dialog size={[390, 420]} autoDestroyAtClosed>
    <frame title="Hai Thẻ Tháng" />
    <PlacePanel name="fireworks" x={20} y={52} size={[350, 260]} feet={[0.5, 0.6]} />
    <image skin="vipcard/icon_tqk_dabao.png" emblem="calendar" center="x" y={84} size={[130, 130]} />
    <text text="Mua cùng lúc Thẻ Tháng và Thẻ Tháng Vinh Diệu" x={44} y={236} width={302} align="center" wordWrap />
    <button var="__btnbuy" look="gold" label="138K Xu Mua Ngay" center="x" bottom={30} size={[230, 54]} />
  </dialog>
);
