/** What the assistant's next level brings, over its page. */
export default (
  <view size={[948, 579]}>
    <image var="__veil" skin="veil" size={[948, 579]} mouseEnabled />
    <image skin="tipPlain" x={194} y={100} size={[560, 360]} mouseEnabled />
    <image skin="title" x={254} y={84} size={[440, 64]} />
    <text text="Nâng Cấp Trợ Thủ" kind="title" x={254} y={96} width={440} align="center" />
    <text var="__labLevel" kind="name" x={214} y={172} width={520} align="center" />
    <text var="__labText" x={234} y={214} width={480} align="center" wordWrap />
    <item var="__item1" x={398} y={282} />
    <item var="__item2" x={486} y={282} />
    <button var="__btnBuy" look="gold" label="Nâng Cấp (38K Xu)" x={364} y={380} size={[220, 50]} />
    <button var="__btnClose" look="close" x={716} y={106} size={[32, 32]} />
  </view>
);
