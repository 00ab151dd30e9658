import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { isForOthers } from '#game/items/ItemStores';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { choose, once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { AuctionEname } from './AuctionEname';
import { AuctionProxy } from './AuctionProxy';
import { type auctionGoods, GoodsKind, type goodsPage, type leftAnswer, Listing, PER_PAGE } from './AuctionRecords';

export type AuctionGoods = ValueOf<typeof auctionGoods>;

/** What players sell to each other, as far as this one has looked. */
export class AuctionModule extends ModuleBase {
  readonly proxy = new AuctionProxy(this);
  /** The player's own listings. */
  myGoodList: readonly AuctionGoods[] = [];
  /** How many more the player may make. */
  leftTimes = 0;
  /** KNB recharged so far: whoever buys must have recharged the price of one piece. */
  myScore = 0;
  /** The page of others' goods that the player looks at. */
  goods: ValueOf<typeof goodsPage> = { kind: GoodsKind.all, page: 1, total: 0, goods: [] };
  /** Own listings of the pages that have come so far. */
  private readonly arrived: AuctionGoods[] = [];

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.AUCTIONHOUSE, 'auction.AuctionHouseDialog');
  }

  /** Whoever has paid may buy dearer goods. */
  protected override registerEvent(): void { this.listen(ModuleEvent.totalRechargeChange, () => this.proxy.toQueryLeftTime()); }

  override loginOk(): void {
    this.askOwn();
  }

  // ---- wishes

  toSell(item: number, price: number, count: number): void { once(() => this.proxy.toSell(item, price, count)); }

  // Who is refused sees goods that are gone: he asks anew, too.
  toUnsale(type: number, tradeId: number): void {
    choose(() => {
      this.proxy.toUnsale(type, tradeId);
      this.askOwn();
    });
  }

  toBuy(type: number, tradeId: number, count: number): void {
    choose(() => {
      this.proxy.toBuy(type, tradeId, count);
      this.toResetAndQueryAuctionhouseGoodsInfo(this.goods.kind, this.goods.page);
    });
  }

  /** Forgets the page that was held and asks for another one. Of one's own all pages come. */
  toResetAndQueryAuctionhouseGoodsInfo(kind: number, page: number): void {
    if (kind !== GoodsKind.own) this.goods = { kind, page, total: this.goods.kind === kind ? this.goods.total : 0, goods: [] };
    this.proxy.toQueryAuctionhouseGoodsInfo(kind, page);
  }

  /** What is bound, locked or timed stays with its owner. */
  checkCanSale(item: Item): boolean {
    return Logics.itemLogic.itemPack.has(item.id) && isForOthers(item);
  }

  /** Others sell and buy while the player looks at a page. */
  lookAgain(): void { this.proxy.toQueryAuctionhouseGoodsInfo(this.goods.kind, this.goods.page); }

  /** The player's own listings and what is left to him. */
  askOwn(): void {
    this.proxy.toQueryLeftTime();
    this.toResetAndQueryAuctionhouseGoodsInfo(GoodsKind.own, 1);
  }

  // ---- what the server tells

  onSell(): void {
    Common.evtMgr.dispatch(AuctionEname.sellsuccess);
    this.askOwn();
  }

  onBuy(): void {
    Common.evtMgr.dispatch(AuctionEname.onbuy);
    this.lookAgain();
  }

  onLeft({ leftTimes, score }: ValueOf<typeof leftAnswer>): void {
    this.leftTimes = leftTimes;
    this.myScore = score;
    Common.evtMgr.dispatch(AuctionEname.timeleft);
  }

  onGoods(page: ValueOf<typeof goodsPage>): void {
    const isOwn = page.kind === GoodsKind.own;
    if (isOwn) return this.gather(page);
    // The player has chosen another kind meanwhile.
    if (page.kind !== this.goods.kind) return;
    // The last goods of the last page have gone.
    const last = pagesOf(page.total);
    if (!page.goods.length && page.page > last) return this.toResetAndQueryAuctionhouseGoodsInfo(page.kind, last);
    this.goods = { ...page, goods: page.goods.filter(isKnown) };
    Common.evtMgr.dispatch(AuctionEname.aucioninfo);
  }

  private gather({ page, total, goods }: ValueOf<typeof goodsPage>): void {
    // A page that was asked for twice takes its place again.
    this.arrived.splice((page - 1) * PER_PAGE, Infinity, ...goods);
    if (goods.length && this.arrived.length < total) return this.proxy.toQueryAuctionhouseGoodsInfo(GoodsKind.own, page + 1);
    this.myGoodList = this.arrived.filter(isKnown);
    Common.evtMgr.dispatch(AuctionEname.timeleft);
  }
}

/** Requests name a page in one byte. */
const LAST_PAGE = 255;
export const pagesOf = (total: number): number => Math.min(Math.max(1, Math.ceil(total / PER_PAGE)), LAST_PAGE);

const isKnown = ({ itemType }: AuctionGoods): boolean => itemTypes.row(itemType) !== undefined;

/** The most that can be bought of a listing; at least 1, so that a price shows. */
export function mostToBuy(balance: number, { price, num }: Pick<AuctionGoods, 'price' | 'num'>): number {
  return Math.max(1, Math.min(Math.floor(balance / price), num, Listing.mostCount));
}

export const auctionModule = new AuctionModule();
