/*
 * Sells several goods of the CART activity in one purchase. The client first sends its cart, which
 * is held in memory for that player; the checkout act then takes it out, buy checks and pays for
 * it, and the paid cart is sent back. buy returns a refusal text or undefined, and all its checks
 * stand before the first change, so a refusal costs nothing.
 */
import { RechargeContent } from '#game/activity/recharges';
import { ItemResource } from '#game/items/ItemResource';
import { rewardsOf } from '#game/items/rewards';
import type { ValueOf } from '#game/net/record';
import { CART, CART_COMMAND, CartAct, cartRecord, couponIds, LINES, totalOf } from '#modules/linlangcarshop/cart';
import { activities } from '../server/activities';
import type { Entry } from '../server/Bag';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { saleRefusal } from '../server/usedOnce';
import { coupons } from '../tables/itemtype.recharging';

/** Carts on their way to the checkout. */
const carts = new WeakMap<Player, ValueOf<typeof cartRecord>>();
const checkout = 10;

/** Goods of the treasure world, bought together. */
export const feature: Feature = {
  icons: Object.fromEntries(coupons.map(({ id }, i) => [`item/${id}`, ['ticket', (['jade', 'violet', 'gold'] as const)[i]]])),
  commands: { [CART_COMMAND]: byAct({ [CartAct.fill]: asks(cartRecord, (player, cart) => void carts.set(player, cart)) }) },
  activities: {
    [RechargeContent.cart]: {
      refuses: () => 'Hãy bỏ vào giỏ rồi thanh toán',
      acts: {
        [checkout](player, activity) {
          const cart = carts.get(player);
          // Taken out before buying, so a cart serves one checkout: after a refusal too the client
          // has to send it again.
          carts.delete(player);
          const refusal = activity === CART && cart ? buy(player, cart) : 'Vui lòng chọn vật phẩm muốn mua';
          if (refusal) return player.tip(refusal);
          player.send(CART_COMMAND, cartRecord, cart!, CartAct.paid);
          activities.tell(player, activity);
        },
      },
    },
  },
};

/** All of it or nothing. */
function buy(player: Player, { coupon, lines }: ValueOf<typeof cartRecord>): string | undefined {
  const { world, bag } = player;
  const goods = lines.flatMap(({ index, num }) => {
    const row = activities.rewards(world, CART)[index - 1];
    return row && num > 0 ? [{ row, num }] : [];
  });
  // goods has lost the lines with an unknown index or a num of 0 or less, so a shorter list means
  // a bad line. Repeated indexes are refused because the limit below is checked line by line: two
  // lines of 3 would each pass a limit of 5.
  if (!goods.length || goods.length !== lines.length || lines.length > LINES || new Set(lines.map(({ index }) => index)).size < lines.length)
    return 'Giỏ hàng không hợp lệ';
  // Earlier purchases count towards the limit, and a row without num may be bought once.
  const over = goods.find(({ row, num }) => activities.timesTaken(player, row) + num > (row.num ?? 1));
  if (over) return 'Vượt quá số lần mua giới hạn của vật phẩm hiện tại';
  if (coupon && (!couponIds().includes(coupon) || !bag.count(coupon))) return 'Không có phiếu giảm giá này';
  // A bundle's contents are multiplied by the number bought: 2 of an item in each of 3 bundles
  // make 6.
  const things = goods.map(({ row, num }) => rewardsOf(row.items ?? '').map(({ item, num: each }): Entry => [item, each * num]));
  const notSold = things.map((one) => saleRefusal(player, ...one)).find(Boolean);
  if (notSold) return notSold;
  const items = things.flat();
  // Asked for all goods together, as each might fit alone but not with the others.
  if (!bag.fits(...items)) return packIsFull;
  const price = totalOf(goods.reduce((sum, { row, num }) => sum + Number(row.condition) * num, 0), coupon);
  if (bag.count(ItemResource.SPECIAL_EMONEY) < price) return 'Thiếu KNB';
  for (const { row, num } of goods) activities.take(player, row, num);
  if (coupon) bag.take(coupon);
  bag.take(ItemResource.SPECIAL_EMONEY, price);
  for (const [type, amount] of items) bag.give(type, amount);
  return undefined;
}
