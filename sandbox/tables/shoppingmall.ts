import { ItemConst } from '#game/items/ItemConst';
import type { mallGoods } from '#game/shop/UnrushInfo';
import { ticket } from './duplicate';
import { lookPellets } from './itemtype.pills';
import { saddleType } from './itemtype.saddles';
import type { RowFor, Rows } from './Tables';

export type GoodsRow = RowFor<typeof mallGoods> & { realprice: number };
type Sold = readonly [item: number, num: number, price: number, before?: number, limitbuy?: number];

/** A shelf of the mall. A feature's own shelf stands in a file beside this one. */
export function shelf(type: number, costtype: number, goods: readonly Sold[]): Rows<GoodsRow> {
  return Object.fromEntries(goods.map(([itemtype, num, realprice, origprice = realprice, limitbuy = 0]) => {
    const id = Number(`${type}${itemtype}0`);
    return [id, { id, type, itemtype, costtype, origprice, realprice, limitbuy, num }];
  }));
}

const [ride, weapon, wing, clothes] = lookPellets.common;
const GEM = 950_001_001;

export const rows: Rows<GoodsRow> = {
  // Cells of the pack, which are asked for in a way of their own.
  19600002990: { id: 19_600_002_990, type: 1, itemtype: 980_000_299, costtype: 1, origprice: 50, realprice: 50, limitbuy: 56, num: 1 },
  // KNB
  ...shelf(1, 1, [
    [960_000_010, 1, 20], [960_000_012, 1, 45, 50], [960_000_014, 1, 80, 100, 10], [960_000_052, 1, 10], [960_000_601, 1, 5],
    [980_000_715, 5, 25, 50, 10], [980_000_761, 1, 30], [960_000_001, 1, 9], [980_001_500, 1, 288, 480, 1],
    [ride, 1, 60], [weapon, 1, 60], [wing, 1, 60], [clothes, 1, 60], [980_000_930, 1, 100],
  ]),
  // Sold where it is missing, and not on the shelf.
  ...Object.fromEntries(Object.entries(shelf(1, 1, [[saddleType(1, 0), 1, 88, 88, 5]])).map(([id, row]) => [id, { ...row, type: 7 }])),
  // Tickets into dreams, which are asked for where they are missing.
  ...shelf(7, 1, [[ticket, 1, 100]]),
  // Silver: a thousand for what costs a KNB. The day's list and signing in bring some two hundred thousand.
  ...shelf(2, 2, [
    [960_000_010, 1, 20_000, 20_000, 20], [960_000_601, 1, 5000, 5000, 50], [960_000_052, 1, 10_000, 10_000, 10], [980_000_715, 1, 4000, 4000, 30],
    [GEM, 1, 20_000, 20_000, 5], [GEM + 20, 1, 20_000, 20_000, 5], [GEM + 40, 1, 20_000, 20_000, 5],
  ]),
  // Merit
  ...shelf(3, 3, [
    [980_000_761, 1, 60, 60, 20], [GEM + 2, 1, 320, 400, 3], [GEM + 22, 1, 320, 400, 3], [GEM + 42, 1, 320, 400, 3], [ItemConst.KERUNPELLET, 1, 800, 800, 1],
  ]),
  // Roses
  ...shelf(4, 4, [
    [980_000_715, 10, 3], [ride, 1, 9], [wing, 1, 9], [ItemConst.REALMMEDECINE, 1, 99, 99, 1], [ItemConst.FABAOPELLET, 1, 99, 99, 1],
  ]),
};
