import { Caption, Dot } from '#layout/parts';

const CELL = [84, 104] as const;

/** What the guild sells, and what the player could sell to it. */
export const XianMengMarketDialog = (
  <dialog size={[980, 610]} autoDestroyAtClosed>
    <frame title="Chợ Tiên Minh" />
    <Caption text="Mua" x={24} y={50} width={220} />
    <image skin="panel" x={16} y={88} size={[552, 442]} />
    <list var="__listBuy" x={28} y={100} size={[536, 420]} cell={CELL} shows="xianmengui.XianMengMarketRender" columns={6} gap={[4, 4]} scroll />
    <Caption text="Bán" x={586} y={50} width={220} />
    <image skin="panel" x={578} y={88} size={[386, 442]} />
    <list var="__listSell" x={590} y={100} size={[370, 420]} cell={CELL} shows="xianmengui.XianMengMarketRender" columns={4} gap={[4, 4]} scroll />
    <text var="__txtNone" kind="dim" text="Không có trang bị nào để bán" x={600} y={280} width={340} align="center" mark />
    <item var="__itemCoin" x={28} y={538} />
    <text var="__txtGot" x={106} y={558} width={420} />
    <button var="__btnTips" label="?" x={536} y={552} size={[32, 32]} />
    <text kind="dim" text="Nhấn vào món để bán" x={590} y={558} width={190} />
    <button var="__btnSell" label="Bán nhiều" right={24} bottom={18} size={[170, 50]} />
  </dialog>
);

export const XianMengMarketRender = (
  <cell size={CELL}>
    <item var="__item" x={10} y={4} />
    <image var="__imgCoin" skin="" x={12} y={74} size={[22, 22]} />
    <text var="__txtPrice" x={38} y={75} width={44} />
    <Dot name="__tisp" x={66} y={-2} />
  </cell>
);

/** Sells several at once. */
export const XianMengMarketSelectDialog = (
  <dialog size={[620, 520]} autoDestroyAtClosed>
    <frame title="Bán Nhiều Món" />
    <image skin="panel" x={16} y={48} size={[588, 386]} />
    <list var="__list" x={32} y={60} size={[562, 362]} cell={CELL} shows="xianmengui.XianMengMarketSelectRender" columns={6} gap={[6, 4]} scroll />
    <text var="__txtSum" x={28} bottom={34} width={340} />
    <button var="__btnSell" look="gold" label="Bán" right={24} bottom={18} size={[160, 50]} />
  </dialog>
);

export const XianMengMarketSelectRender = (
  <cell size={CELL}>
    <item var="__item" x={10} y={4} />
    <image var="__imgChosen" skin="chosenSlot" x={0} y={-6} size={[84, 84]} mark />
    <text var="__txtPrice" x={10} y={76} width={64} align="center" />
  </cell>
);
