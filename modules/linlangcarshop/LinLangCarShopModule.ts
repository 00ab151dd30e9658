import { CoreEName } from '#core/EName';
import { ACTION } from '#game/activity/activityKinds';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { choose } from '#game/net/once';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { CART, LINES, totalOf } from './cart';
import { LinLangCarShopProxy } from './LinLangCarShopProxy';
import { LinLangCarShopStringTable as T } from './LinLangCarShopStringTable';

/** Game servers may tell what was bought from the cart under this number. */
const SOLD = 677;

/** The cart has changed. */
export const refreshshop = CoreEName.getNext<[]>();

/** A line of the cart. */
export interface ItemInfo {
  /** The goods' place among the rows of the activity. */
  index: number;
  id: number;
  num: number;
  maxnum: number;
  money: number;
  /** How many can still be bought. */
  hasnum: number;
}

/** A cart for the goods of the treasure world: all of it is paid at once, less what a coupon takes off. */
export class LinLangCarShopModule extends ModuleBase {
  readonly proxy = new LinLangCarShopProxy(this);
  shopcararr: readonly ItemInfo[] = [];
  /** What was bought last, to be put in once more: what can still be had as often. */
  lastarr: readonly ItemInfo[] = [];
  /** Some of the last purchase cannot be had as often any more. */
  ischange = false;
  private coupon = 0;
  private paying: readonly ItemInfo[] = [];

  protected override registerEvent(): void {
    this.listen(ModuleEvent.refreshcar, this.recheck);
  }

  protected override newDay(): void { Game.commander.msgAction.toQueryCommonActInfo(ACTION, SOLD); }

  /** The coupon that the player has chosen, as long as he has it; 0 for none. */
  get discountahow(): number { return this.coupon && heldAmount(this.coupon) ? this.coupon : 0; }
  get sum(): number { return this.shopcararr.reduce((sum, { money, num }) => sum + money * num, 0); }
  get total(): number { return totalOf(this.sum, this.discountahow); }

  /** Why goods do not go into the cart. */
  addRefusal(row: CommonActivityRewardData): string | undefined {
    if (left(row) <= 0) return T.soldOut;
    if (this.shopcararr.some(({ index }) => index === placeOf(row))) return T.inCart;
    return this.shopcararr.length >= LINES ? T.cartFull : undefined;
  }

  add(row: CommonActivityRewardData): void {
    if (can(this.addRefusal(row), 'tell'))
      this.put([
        ...this.shopcararr,
        { index: placeOf(row), id: row.items[0]?.item ?? 0, num: 1, maxnum: row.num, money: Number(row.condition), hasnum: left(row) },
      ]);
  }

  remove(index: number): void {
    this.put(this.shopcararr.filter((line) => line.index !== index));
  }

  /** Sets how many of a line are wanted; what is no number is one. */
  choose(index: number, num: number): void {
    this.put(this.shopcararr.map((line) => (line.index === index ? { ...line, num: Math.max(1, Math.min(Math.floor(num) || 1, line.hasnum)) } : line)));
  }

  choosecoupon(coupon: number): void {
    this.coupon = coupon;
    Common.evtMgr.dispatch(refreshshop);
  }

  /** Puts the last purchase in once more, as far as it can still be had. */
  again(): void {
    if (!this.lastarr.length && !this.ischange) return void can(T.nothingBought, 'tell');
    const others = this.lastarr.filter(({ index }) => !this.shopcararr.some((line) => line.index === index));
    this.put([...this.shopcararr, ...others].slice(0, LINES));
    can(this.ischange ? T.partlyAdded : T.addedToCart, 'tell');
  }

  payRefusal(): Refusal | undefined {
    if (!this.shopcararr.length) return T.chooseItem;
    return shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: this.total }]) ? T.tooLittleGold : undefined;
  }

  /** Pays the whole cart. The server takes all of it or nothing. */
  getaward(): void {
    if (!can(this.payRefusal(), 'tell')) return;
    this.paying = this.shopcararr;
    choose(() => {
      this.proxy.fill({ coupon: this.discountahow, lines: this.shopcararr.map(({ index, num }) => ({ index, num })) });
      Game.commander.msgAction.linlan_ShopBuy(ACTION, CART, 2);
    });
  }

  /** What the player has put in meanwhile stays. */
  onPaid(): void {
    const { paying } = this;
    this.lastarr = paying;
    this.ischange = false;
    this.coupon = 0;
    this.shopcararr = this.shopcararr.filter(({ index }) => !paying.some((paid) => paid.index === index));
    this.recheck();
  }

  /** What was bought counts for the next purchase. The cart keeps its lines, and each knows its new limit. */
  private recheck(): void {
    const open = this.lastarr.map(renewed).filter(({ num, hasnum }) => num <= hasnum);
    this.ischange ||= open.length < this.lastarr.length;
    this.lastarr = open;
    this.put(this.shopcararr.map(renewed));
  }

  private put(lines: readonly ItemInfo[]): void {
    this.shopcararr = lines;
    Common.evtMgr.dispatch(refreshshop);
  }
}

const left = ({ num, hasNum }: CommonActivityRewardData): number => num - hasNum;
const renewed = (line: ItemInfo): ItemInfo => ({ ...line, hasnum: line.maxnum - (Logics.commonLogic.carshop[line.index - 1] ?? 0) });
/** The place of goods among the rows of their activity, from 1. */
const placeOf = (row: CommonActivityRewardData): number => row.maindata.rewards().indexOf(row) + 1;

export const carShop = new LinLangCarShopModule();
