import { ItemResource } from '#game/items/ItemResource';
import { Commands } from '#game/net/Commands';
import { mallRequest } from '#game/net/FeatureRecords';
import type { GoodsRow } from '#game/shop/UnrushInfo';
import type { Feature } from '../server/Feature';
import { packIsFull } from '../server/refusals';
import { asks } from '../server/requests';

const mostAtOnce = 9999;
/** What is paid with, by cost type. */
const coins: Record<number, number> = {
  1: ItemResource.SPECIAL_EMONEY, 2: ItemResource.SPECIAL_EMONEY2, 3: ItemResource.SPECIAL_JUNGONG, 4: 960_000_001, 6: ItemResource.SPECIAL_TONGBAO,
};

/** The mall: goods for what they cost, as often as their limit allows. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_MALL]: asks(mallRequest, (player, { goodsId, amount }) => {
      const goods = player.world.rows<GoodsRow>('shoppingmall')[goodsId];
      const bought = player.memory<Record<number, number>>('mall', () => ({}));
      const total = (bought[goodsId] ?? 0) + amount;
      if (!goods || amount < 1 || amount > mostAtOnce || (goods.limitbuy && total > goods.limitbuy)) return;
      if (!player.bag.fits([goods.itemid, goods.num * amount])) return player.tip(packIsFull);
      if (!player.bag.take(coins[goods.costtype], goods.price * amount)) return;
      bought[goodsId] = total;
      player.bag.give(goods.itemid, goods.num * amount);
    }),
  },
};
