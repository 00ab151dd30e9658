/*
 * Sells goods from the shoppingmall table and tells the client what was bought today. A request
 * either asks for the whole list, which tellAll sends in packets, or buys one row through buy,
 * whose returned text is shown as the refusal. Purchases are counted by goods id in a daily
 * record, and only for goods with a limit. In buy, each check comes before the payment, and the
 * goods and the count follow it.
 */
import { ItemResource } from '#game/items/ItemResource';
import { Commands } from '#game/net/Commands';
import { MallAct, mallRequest, purchase, purchaseList } from '#game/net/FeatureRecords';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull, tooFew } from '../server/refusals';
import { asks, inPackets } from '../server/requests';
import { saleRefusal } from '../server/usedOnce';
import type { GoodsRow } from '../tables/shoppingmall';

const mostAtOnce = 999;
/** So many purchases fit into a packet. */
const perPacket = 80;
/** What is paid with, by cost type. */
const coins: Record<number, number> = {
  1: ItemResource.SPECIAL_EMONEY,
  2: ItemResource.SPECIAL_EMONEY2,
  3: ItemResource.SPECIAL_JUNGONG,
  4: 960_000_001,
  6: ItemResource.SPECIAL_TONGBAO,
  7: 980_007_013,
};

/** The mall: goods for what they cost, each day as often as their limit allows. */
export const feature: Feature = {
  functions: {
    SHOP: { name: 'Tiên Phường', place: 'activities', level: 5, icon: ['shop', 'gold'] },
    YBSHOP: { name: 'KNB', level: 5 },
    ZSSHOP: { name: 'Thỏi Bạc', level: 5 },
    JGSHOP: { name: 'Quân Công', level: 25 },
    MGSHOP: { name: 'Hoa Hồng', level: 5, icon: ['lotus-flower', 'red'] },
  },
  commands: {
    [Commands.MSG_MALL]: asks(mallRequest, (player, { act, goodsId, amount }) => {
      if (act === MallAct.all) return tellAll(player);
      const refusal = buy(player, goodsId, amount);
      if (refusal) player.tip(refusal);
    }),
  },
};

/** Purchases of the day, of goods with a limit. */
const today = (player: Player): Record<number, number> => player.daily('mall', () => ({}));

/**
 * Returns the text of the refusal, or undefined when the purchase went through.
 */
function buy(player: Player, goodsId: number, amount: number): string | undefined {
  const goods = player.world.rows<GoodsRow>('shoppingmall')[goodsId];
  // Written as a negated range, so an amount that is not a number is refused as well.
  if (!goods || !(amount >= 1 && amount <= mostAtOnce)) return 'Vật phẩm này không bán';
  const { itemtype, num = 1, costtype, realprice, limitbuy } = goods;
  // The count includes this purchase. With a limit of 5, 3 bought and 4 asked for, it is 7, and
  // the message offers 5 - 7 + 4 = 2.
  const count = (today(player)[goodsId] ?? 0) + amount;
  if (limitbuy && count > limitbuy) return `Hôm nay chỉ còn mua được ${limitbuy - count + amount} món`;
  // The showparam of a row points to another row of the same table. The item sold there sets a
  // place and a rank that the player must already own, worn or in the pack. As bestRank starts at
  // 1, a rank of 1 or less passes even without a piece.
  const core = player.bag.row(player.world.rows<GoodsRow>('shoppingmall')[goods.showparam ?? 0]?.itemtype ?? 0);
  if (core && bestRank(player, core.equipposition) < (core.rank ?? 0)) return `Vui lòng trang bị ${core.name} trước`;
  const refusal = saleRefusal(player, [itemtype, num * amount]);
  if (refusal) return refusal;
  // Room is checked before paying, because take removes the coins and nothing here would give them
  // back.
  if (!player.bag.fits([itemtype, num * amount])) return packIsFull;
  if (!player.bag.take(coins[costtype], realprice * amount)) return tooFew(player, coins[costtype]);
  player.bag.give(itemtype, num * amount);
  // Goods without a limit end here: they leave no trace in the daily record, and no count is sent
  // for them.
  if (!limitbuy) return undefined;
  today(player)[goodsId] = count;
  player.changed();
  player.send(Commands.MSG_MALL, purchase, { goodsId, count }, MallAct.one);
  return undefined;
}

/** Of the pieces for a place, worn or not. */
const bestRank = ({ bag }: Player, place?: number): number =>
  Math.max(1, ...bag.items.map(({ type }) => bag.row(type)).map((row) => (row?.equipposition === place ? (row?.rank ?? 0) : 0)));

function tellAll(player: Player): void {
  // Object keys are strings, so the goods ids are turned back into numbers for the packet.
  const purchases = Object.entries(today(player)).map(([goodsId, count]) => ({ goodsId: Number(goodsId), count }));
  for (const { more, part } of inPackets(purchases, perPacket)) player.send(Commands.MSG_MALL, purchaseList, { purchases: part, isLast: !more }, MallAct.all);
}
