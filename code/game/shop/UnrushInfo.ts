import { maybeNum, num, type RowOf, table } from '#game/data/table';

/** What the mall sells. */
export const mallGoods = table('shoppingmall', {
  id: num,
  /** Item type sold, and how many at a time. */
  itemid: num,
  num,
  costtype: num,
  price: num,
  /** Not given, or 0: no limit. */
  limitbuy: maybeNum,
});
export type GoodsRow = RowOf<typeof mallGoods>;

/** Something that the mall sells. */
export class UnrushInfo {
  id = 0;
  itemTypeId = 0;
  /** Pieces that one purchase gives. */
  num = 1;
  /** 1 KNB, 2 bound KNB, 3 merit, 4 roses, 6 tongbao. */
  costType = 1;
  /** Of one purchase. */
  realPrice = 0;
  /** Most purchases; 0 for any number. */
  limitbuy = 0;

  static fromObject({ id, itemid, num, costtype, price, limitbuy = 0 }: GoodsRow): UnrushInfo {
    return Object.assign(new UnrushInfo(), { id, itemTypeId: itemid, num, costType: costtype, realPrice: price, limitbuy });
  }
}
