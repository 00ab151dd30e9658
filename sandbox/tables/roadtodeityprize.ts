/*
 * Spreads five items over the road's prize floors in turn, with amounts that rise by their base
 * each time the turn begins again.
 */
import { type bigPrizes, PER_PRIZE, prizeKey } from '#modules/dahuangtower/road';
import { roadMasters } from '../towers';
import { blessingStone } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

const things = [980_000_761, blessingStone, 980_000_930, 980_000_299, 960_000_700];

/** A great prize on each third floor of the road. */
export const rows: Rows<RowFor<typeof bigPrizes>> = Object.fromEntries(Array.from({ length: roadMasters.length / PER_PRIZE }, (_, i) => {
  const id = prizeKey(i + 1);
  // The sixth prize (i = 5) is the first item again, 20 * (1 + 1) = 40.
  return [id, { id, itemtype: things[i % things.length], itemnum: [20, 30, 5, 5, 5][i % things.length] * (1 + Math.floor(i / things.length)), needfloor: PER_PRIZE * (i + 1) }];
}));
