import type { Reward } from '#game/items/rewards';
import type { PlacePrize } from './ArenaModule';

/** The first places have medals in place of words. */
export const MEDALS = 3;

/** What all places from `first` to `last` bring. A medal would tell of one alone. */
export function bandPrize(first: number, last: number, items: readonly Reward[]): PlacePrize {
  return first === last ? { place: first, words: `Hạng ${first}`, items } : { place: Math.max(last, MEDALS + 1), words: `Hạng ${first}–${last}`, items };
}
