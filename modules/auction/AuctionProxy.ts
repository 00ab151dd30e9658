/*
 * Carries the auction's requests to the server and the answers to the module. Trades and the
 * player's remaining listings share one command and are told apart by their act, while pages of
 * goods have a command of their own. A trade's answer serves as a signal: the module then asks
 * again for the listings or the page that may have changed.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import type { AuctionModule } from './AuctionModule';
import { AuctionAct, buyRequest, goodsPage, goodsQuery, leftAnswer, PER_PAGE } from './AuctionRecords';

export class AuctionProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_AUCTIONHOUSE]: byAct({
      [AuctionAct.sell]: () => this.module.onSell(),
      [AuctionAct.unsale]: () => this.module.askOwn(),
      [AuctionAct.buy]: gives(buyRequest, () => this.module.onBuy()),
      [AuctionAct.left]: gives(leftAnswer, (left) => this.module.onLeft(left)),
    }),
    [Commands.MSG_AUCTIONHOUSE_INFO]: gives(goodsPage, (page) => this.module.onGoods(page)),
  };

  constructor(private readonly module: AuctionModule) {
    super();
  }

  toSell(item: number, price: number, count: number): void { this.ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.sell, item, price, count); }
  toUnsale(type: number, tradeId: number): void { this.ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.unsale, type, tradeId); }
  toBuy(type: number, tradeId: number, count: number): void { this.ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.buy, type, tradeId, count); }
  toQueryLeftTime(): void { this.ask(Commands.MSG_AUCTIONHOUSE, AuctionAct.left); }
  /**
   * `page` and `size` are each sent in one byte, so neither may exceed 255.
   */
  toQueryAuctionhouseGoodsInfo(kind: number, page: number, size = PER_PAGE): void {
    this.request(Commands.MSG_AUCTIONHOUSE_INFO, goodsQuery, { page, reserved: 0, size, kind });
  }
}
