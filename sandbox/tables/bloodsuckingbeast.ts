import { numbers } from '#game/data/numbers';
import { ItemConst } from '#game/items/ItemConst';
import type { Rows } from './Tables';

const prices = [30, 50, 98, 128, 198, 328];

/** The blood-drinking beast's levels, and the item that brings each. */
export const rows: Rows = Object.fromEntries(prices.map((price, i) => {
  const id = i + 1;
  return [id, { id, blood: 500 * id, crit: 300 * id, frozen: 200 * id, needitem: ItemConst.BLOODKR_START + i, price, giftid: numbers.giftPacks.product + 30 + i }];
}));
