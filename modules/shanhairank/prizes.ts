import { giftsOf } from '#game/activity/passLevels';
import { num, table, text } from '#game/data/table';
import type { Reward } from '#game/items/rewards';

/** Places of the season that bring the same, and what: things with "|" between them. The second may be another one each month, with "-" between them. */
export const seasonPrizes = table('shanhaiseasonprize', { id: num, rank1: num, rank2: num, award: text });

/** The ranking by stars of the season. */
export const SEASON_RANKING = 122;
export const PLACES = 100;

const FIRST_MONTH = 12 * 2025 + 3;
const SUITS = 4;
/** Which of four things a month brings; the first one before April 2025. */
export const suitOf = (month: number): number => Math.max(0, month - FIRST_MONTH) % SUITS;

export function prizesFor(place: number, month: number): Reward[] {
  const row = seasonPrizes.rows().find(({ rank1, rank2 }) => rank1 <= place && place <= rank2);
  const [first = '', second = '', ...others] = row?.award.split('|') ?? [];
  const suits = second.split('-');
  return [first, suits.length > 1 ? (suits[suitOf(month)] ?? '') : second, ...others].flatMap(giftsOf);
}
