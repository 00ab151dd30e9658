import { assign } from '#engine/assign';
import type { Offer } from '#game/activity/claim';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { itemTypes } from '#game/items/itemTables';
import { PackStringTable } from '#game/items/PackStringTable';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { RenderData } from '#game/ui/RenderData';
import { type Cost, costItems, timesPayable } from './costs';

/** What the mall sells. A row's id is written of its shop's type, the item type and one digit. */
export const mallGoods = table('shoppingmall', {
  id: num,
  /** 1 KNB, 2 bound KNB, 3 merit, 4 roses; others belong to shops of features. */
  type: num,
  itemtype: num,
  costtype: num,
  /** Of one unit: before, and now, told in one of two columns. */
  origprice: maybeNum,
  realprice: maybeNum,
  price: maybeNum,
  /** Not given, or 0: no limit. */
  limitbuy: maybeNum,
  /** Pieces in one unit, told in one of two columns. */
  num: maybeNum,
  linkcount: maybeNum,
  /** The most at once where units are chosen by pages. */
  canbuynum: maybeNum,
  sort: maybeNum,
  showparam: maybeNum,
  desc: maybeText,
});
export type GoodsRow = RowOf<typeof mallGoods>;

/** Something that a shop sells by units, for what players hold. */
export interface Goods extends Offer {
  itemTypeId: number;
  /** Pieces in one unit. */
  num: number;
  /** Stands behind its name. */
  note?: string;
  /** Tells how often they can still be had, where that is a matter of the day or of an event. */
  limit?: string;
  /** No more than so many at once. */
  most?: number;
  /** Why no more than so many can be chosen, where goods have words of their own for it. */
  noMore?(count: number): string | undefined;
  /** Who cannot pay for one of it is told so at once, and chooses no amount. */
  asksMoneyFirst?: boolean;
  /** Asked in place of an amount: one unit is bought. */
  question?: string;
  /** The dot that led here is for these. */
  calls?: boolean;
  /** An arrow marks a piece that betters the worn one. */
  marksBetter?: boolean;
  /** On which of the shop's `shelves` they stand, from 0. */
  shelf?: number;
  /** The same as they stand by then; nothing when they are no longer sold. */
  now?(): Goods | undefined;
}

/** The item that stands for goods, and what else is in them. */
export const calledInShops = ({ note }: Goods, item: Item): string => [item.name, note].filter(Boolean).join(' ');

/**
 * Goods whose price, limit or gate may change while their buy dialog stands: it makes them anew.
 *
 *     goods: () => rows.map((row) => following(() => goodsOf(row)))
 */
export function following(make: () => Goods): Goods;
export function following(make: () => Goods | undefined): Goods | undefined;
export function following(make: () => Goods | undefined): Goods | undefined {
  const goods = make();
  return goods && { ...goods, now: make };
}

/** Cells of the bag are sold as goods, and asked for in a way of their own. */
const BAG_CELLS = 19_600_002_990;
const CELLS_BOUGHT = 1;
const BUY_CELLS = 2;
/** A role carries no more of these. */
const mostCarried: Readonly<Record<number, number | undefined>> = { [ItemConst.BUY_MEDIC_NEED]: 12, 980_007_031: 1 };

/** Goods of the mall. */
export class UnrushInfo implements Goods {
  id = 0;
  itemTypeId = 0;
  num = 1;
  /** What is paid with: a key of `costItems`. */
  costType = 1;
  origPrice = 0;
  /** Of one unit. */
  realPrice = 0;
  /** Most purchases; 0 for any number. */
  limitbuy = 0;
  canBuyNum = 0;
  sort = 0;
  showparam = 0;
  desc = '';
  refusal: Goods['refusal'];
  question: Goods['question'];
  limit: Goods['limit'];
  asksMoneyFirst: Goods['asksMoneyFirst'];

  static fromObject(row: GoodsRow): UnrushInfo;
  static fromObject(row: GoodsRow | undefined): UnrushInfo | undefined;
  static fromObject(row: GoodsRow | undefined): UnrushInfo | undefined {
    if (!row) return undefined;
    const { id, itemtype, num, linkcount, costtype, origprice, price = 0, limitbuy = 0, canbuynum = 0, sort = 0, showparam = 0, desc = '' } = row;
    const realPrice = row.realprice || price;
    return assign(new UnrushInfo(), {
      id,
      itemTypeId: itemtype,
      num: num || linkcount || 1,
      costType: costtype,
      origPrice: origprice || realPrice,
      realPrice,
      limitbuy,
      canBuyNum: canbuynum,
      sort,
      showparam,
      desc,
    });
  }

  get isBagCells(): boolean { return this.id === BAG_CELLS; }

  get price(): readonly Cost[] {
    const item = costItems[this.costType];
    return item ? [{ item, num: this.realPrice }] : [];
  }

  get left(): number | undefined {
    if (!this.limitbuy) return undefined;
    return this.limitbuy - (this.isBagCells ? Logics.itemLogic.boughtPackageCount : Logics.shopLogic.bought(this.id));
  }

  get most(): number | undefined {
    return this.isBagCells ? Logics.itemLogic.maxPackageCount - Game.player.packageCount : mostCarried[this.itemTypeId];
  }

  noMore(count: number): string | undefined {
    if (!this.isBagCells) return undefined;
    const { cells, limit, money } = PackStringTable.NO_MORE_CELLS;
    if (count >= timesPayable(this.price)) return money;
    return count >= (this.left ?? Infinity) ? limit : cells;
  }

  send(count: number): void {
    if (this.isBagCells) {
      Game.commander.msgAction.sendQueryBuyPakage(BUY_CELLS, count);
      Game.commander.msgAction.sendQueryBuyPakage(CELLS_BOUGHT);
    } else Game.commander.mall.buyUnrushItem(this.id, count);
    report('mallBuy', this.id, count);
  }
}

/** On a record: the buy dialog tells how many are left. */
export const TELLS_LIMIT = 999_999;

/** The record by which cells and the buy dialog know goods. */
export function goodsCell(goods: Goods): RenderData {
  const data = Item.fromTypeId(goods.itemTypeId, goods.num);
  return assign(new RenderData(), { data, param0: TELLS_LIMIT, param1: 1, param2: goods });
}

/** Shops of the mall itself. */
const LAST_SHELF = 4;

/** All that the mall sells in one of its shops. */
export function mallShelf(type: number): UnrushInfo[] {
  return mallGoods.rows().filter((row) => row.type === type && itemTypes.row(row.itemtype)).map((row) => UnrushInfo.fromObject(row));
}

/** The mall's goods that are an item for KNB. */
export function goodsForKnb(itemTypeId: number): UnrushInfo | undefined {
  return UnrushInfo.fromObject(mallGoods.row(`1${itemTypeId}0`));
}

/** The mall's shops that sell an item. */
const shopsWith = (itemTypeId: number): number[] =>
  mallGoods.rows().flatMap(({ itemtype, type }) => (itemtype === itemTypeId && type <= LAST_SHELF ? [type] : []));

/** The first of them, counted from 0, as links to the mall do; 0 also where there is none. */
export function mallShopOf(itemTypeId: number): number {
  const shops = shopsWith(itemTypeId);
  return shops.length ? Math.min(...shops) - 1 : 0;
}

/** What the mall sells only to who lacks it: it stands on none of its shelves. */
export function goodsForWhoLacks(itemTypeId: number): UnrushInfo | undefined {
  return shopsWith(itemTypeId).length ? undefined : UnrushInfo.fromObject(mallGoods.row(`7${itemTypeId}0`));
}

/** Tickets for dreams among the goods of the mall. */
export const ticketGoods = 79_800_002_070;
