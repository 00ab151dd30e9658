import { EDGED, SceneIn } from '#layout/parts';

/** Where gift codes are typed. */
export default (
  <view size={[996, 579]}>
    <image skin="panel" x={12} y={12} size={[972, 548]} />
    <SceneIn name="market" feet={[498, 425]} room={[15, 15, 966, 542]} />
    <image skin="waves" center="x" bottom={26} size={[960, 120]} alpha={0.2} />
    <text kind="title" text="Đổi Giftcode" x={198} y={130} width={600} align="center" {...EDGED} />
    <text kind="dim" text="Mỗi mã chỉ dùng một lần. Quà vào thẳng ba lô, hãy chừa một ô trống." x={198} y={180} width={600} align="center" {...EDGED} />
    <input var="__input" prompt="Nhập mã kích hoạt theo thứ tự" center="x" y={232} size={[460, 52]} align="center" fontSize={20} maxChars={32} />
    <button var="__btn" look="gold" label="Nhận quà" center="x" y={316} size={[220, 64]} />
  </view>
);
