import { JinShenEquipStringTable } from '#modules/jinshenequip/JinShenEquipStringTable';
import type { GoodsRow } from './shoppingmall';
import type { Rows } from './Tables';

const KNB = 1;
const [FEW, MANY] = [5, 20];

/** What the golden bodies' page offers: the first body has two packs, each other one. */
export const rows: Rows<GoodsRow> = Object.fromEntries(JinShenEquipStringTable.item_buy_dlg.map((id) => {
  const isLarge = id % 10 === 1;
  const price = isLarge ? 360 : 100;
  return [id, { id, type: 7, itemtype: Math.floor(id / 10) % 1_000_000_000, costtype: KNB, origprice: 2 * price, realprice: price, limitbuy: 10, num: isLarge ? MANY : FEW }];
}));
