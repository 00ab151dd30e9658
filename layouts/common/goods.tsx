import { Caption, OVER_SCENE, Scene } from '#layout/parts';

/** What a shop has on sale, and what the player has to pay with. */
export const GoodsView = (
  <view size={[996, 579]}>
    <Scene name="market" size={[996, 579]} />
    <image skin="panel" x={12} y={14} size={[256, 551]} alpha={OVER_SCENE} />
    <image skin="drum" x={20} y={58} size={[240, 240]} alpha={0.3} />
    <Caption name="__title" x={20} y={22} width={240} />
    <item var="__purse" x={92} y={130} size={[96, 96]} />
    <text var="__coin" kind="value" x={24} y={250} size={[232, 26]} align="center" />
    <text var="__has" kind="title" x={24} y={286} size={[232, 40]} align="center" overflow="shrink" />
    <text var="__note" kind="dim" x={32} y={350} size={[216, 92]} align="center" wordWrap overflow="shrink" />
    <text var="__time" kind="time" x={28} y={439} size={[224, 47]} align="center" valign="bottom" wordWrap leading={-3} overflow="shrink" />
    <button var="__btnMore" look="gold" label="Nhận thêm" x={60} y={494} size={[160, 50]} />
    <list var="__tabs" x={272} y={10} size={[724, 44]} cell={[236, 44]} shows="activity.ActivityPartTabRender" gap={8} mark />
    <list var="__list" x={280} y={14} size={[704, 512]} cell={[340, 122]} columns={2} rows={4} gap={[16, 8]} shows="shop.ShopRender" />
    <text var="__none" kind="dim" x={280} y={240} size={[704, 30]} align="center" text="Chưa có hàng" visible={false} />
    <pages var="__pages" x={532} y={531} size={[200, 40]} />
  </view>
);
