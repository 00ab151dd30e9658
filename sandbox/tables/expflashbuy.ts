import { numbers } from '#game/data/numbers';
import type { Rows } from './Tables';

const packs = [[0, 2, ''], [6, 8, ''], [30, 45, '980000715'], [98, 160, '980000761']] as const;

/** Experience for some hours, in units of what a level is worth; higher levels get more of the rest too. */
export const rows: Rows = Object.fromEntries(packs.map(([price, exp, more], i) => {
  const [item1, item2, item] = [1, 2, 3].map((band) => [`7*${exp * band}`, more && `${more}*${price * band}`].filter(Boolean).join(','));
  return [i + 1, { id: i + 1, ...(price && { price, giftid: numbers.giftPacks.product + 10 + i }), item1, item2, item }];
}));
