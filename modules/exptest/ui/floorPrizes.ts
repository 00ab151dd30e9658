import type { Reward } from '#game/items/rewards';
import { trialFloors } from '../trial';

/** What the win of a floor brings. */
export function floorPrizes(floor: number): Reward[] {
  const row = trialFloors.row(floor);
  return row ? [{ item: row.itemtype1, num: row.itemnum1 }, { item: row.itemtype2, num: row.itemnum2 }].filter(({ num }) => num > 0) : [];
}
