import type { helps } from '#modules/rechargedirect/offers';
import type { RowFor, Rows } from './Tables';

const prices = [1, 5, 10, 20, 50, 100, 200, 500];

/** The helps of the game masters: each once a day, the first time with KNB on top. */
export const rows: Rows<RowFor<typeof helps>> = Object.fromEntries(prices.map((recharge, i) => [
  i + 1, { id: i + 1, recharge, award: 20 * recharge, directid: String(711 + i), num: 3 },
]));
