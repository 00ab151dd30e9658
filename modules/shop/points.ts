/*
 * Describes the counters where points are spent and handles the messages about them. Both
 * directions use the EXCHANGE action: a query goes out, and what comes in updates either the
 * bought amounts or a score in the shared logics, where the shop pages find their goods.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { EXCHANGE, pointsOf } from '#game/items/ExchangeLogic';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { Shop } from '#game/ui/shop/GoodsView';

const counter = (sort: number, name: string, note: string): HubPage => (
  { name, page: 'shop.ShopYuanBaoView', data: { coin: pointsOf[sort]!, note, goods: () => Logics.exchangeLogic.goods(sort) } satisfies Shop }
);

/** What the points of fights and events buy. */
export const pointShops: HubPage = {
  fun: GameFunNumber.POINTSHOP, name: 'Đổi Điểm',
  pages: [
    counter(1, 'Tiên Chiến', 'Hạ một người chơi được 5 điểm, mỗi trận Đơn Đấu được 20 điểm. Mỗi ngày tối đa 300 điểm.'),
    counter(2, 'Sự Kiện', 'Khi sự kiện kết thúc, ai tham gia cũng có điểm. Hạng càng cao càng nhiều.'),
  ],
};

/** Tells how many points the player has, and what he has had for them today. */
export class PointProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = {
    // The third number tells the kinds apart. At 0 the first two go to the bought amounts;
    // otherwise the first names the sort of points and the second is the score, where every sort
    // but that of fights counts as events.
    [EXCHANGE]: ({ param1, param2, param3 }: Record<'param1' | 'param2' | 'param3', number>) => {
      const { commonLogic, exchangeLogic } = Logics;
      if (!param3) exchangeLogic.onBought(param1, param2);
      else if (pointsOf[param1] === ItemResource.SPECIAL_XIANZHANSCORE) commonLogic.fightScore = param2;
      else commonLogic.eventScore = param2;
    },
  };

  query(): void { this.act(EXCHANGE); }
}
