/*
 * Draws the guild market, with goods to buy on the left and the player's own on the right, and a
 * second dialog for selling several at once. Both sides of the market use one cell,
 * XianMengMarketRender, so a change to it shows on each. The right side sits in an area at (578,
 * 50) and counts from there: its list at y 50 lands on 100, level with the list on the left.
 */
import { Caption, Dot, Guildless, OVER_SCENE, SceneIn } from '#layout/parts';

/**
 * Six across need 6 × 84 + 5 × 6 = 534 of the 562 in the selling dialog.
 */
const CELL = [84, 104] as const;
/**
 * Has to suit two lists: five across take 5 × 100 + 4 × 3 = 512 of 536, three across 3 × 100 + 2 ×
 * 20 = 340 of 370.
 */
const GOODS = [100, 126] as const;

/** What the guild sells, and what the player could sell to it. */
export const XianMengMarketDialog = (
  <dialog size={[980, 610]} autoDestroyAtClosed>
    <frame title="Chợ Tiên Minh" />
    <SceneIn name="market" feet={[490, 480]} room={[8, 42, 964, 560]} />
    <Caption text="Mua" x={24} y={50} width={220} />
    <image skin="panel" x={16} y={88} size={[552, 442]} alpha={OVER_SCENE} />
    <list var="__listBuy" x={28} y={100} size={[536, 420]} cell={GOODS} shows="xianmengui.XianMengMarketRender" columns={5} gap={[3, 4]} scroll />
    <area x={578} y={50} size={[386, 550]}>
      <Caption text="Bán" x={8} width={220} />
      <image skin="panel" y={38} size={[386, 442]} alpha={OVER_SCENE} />
      <list var="__listSell" x={12} y={50} size={[370, 420]} cell={GOODS} shows="xianmengui.XianMengMarketRender" columns={3} gap={[20, 4]} scroll />
      <text var="__txtHint" kind="dim" text="Nhấn vào món để bán" x={12} y={508} width={190} />
      <button var="__btnSell" label="Bán nhiều" right={8} bottom={8} size={[170, 50]} />
    </area>
    <item var="__itemCoin" x={28} y={538} />
    <text var="__txtGot" x={106} y={558} width={420} />
    <button var="__btnTips" label="?" x={536} y={552} size={[32, 32]} />
    <Guildless place="market" size={[948, 554]} note="Bán trang bị thừa cho Tiên Minh, lấy Phiếu Chợ mua món mình cần." />
  </dialog>
);

export const XianMengMarketRender = (
  <cell size={GOODS}>
    <item var="__item" x={6} y={4} size={[88, 88]} />
    <image var="__imgCoin" skin="" x={16} y={98} size={[22, 22]} />
    <text var="__txtPrice" x={40} y={99} width={58} />
    <Dot name="__tisp" x={80} y={-2} />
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

/**
 * The frame starts 6 above the cell while rows are 4 apart, so it reaches 2 into the cell above.
 * It comes after the item and therefore lies over it, and before the price, which stays readable
 * on top.
 */
export const XianMengMarketSelectRender = (
  <cell size={CELL}>
    <item var="__item" x={10} y={4} />
    <image var="__imgChosen" skin="chosenSlot" x={0} y={-6} size={[84, 84]} mark />
    <text var="__txtPrice" x={10} y={76} width={64} align="center" />
  </cell>
);
