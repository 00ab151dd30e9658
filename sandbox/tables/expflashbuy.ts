import { numbers } from '#game/data/numbers';
import type { Rows } from './Tables';

const packs = [[0, 1, ''], [6, 4, ''], [30, 8, '980000715'], [98, 16, '980000761']] as const;

/** Experience, in units that grow with the player's level; of the rest higher levels get more. */
export const rows: Rows = Object.fromEntries(packs.map(([price, exp, more], i) => {
  const [item1, item2, item] = [1, 2, 3].map((band) => [`7*${exp}`, more && `${more}*${price * band}`].filter(Boolean).join(','));
  return [i + 1, { id: i + 1, ...(price && { price, giftid: numbers.giftPacks.product + 10 + i }), item1, item2, item }];
}));
