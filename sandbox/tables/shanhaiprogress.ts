import type { stars } from '#game/activity/mountainSeaSeason';
import type { RowFor, Rows } from './Tables';

const STARS = 30;

/** The stars of a season. All tasks together bring the last one. */
export const rows: Rows<RowFor<typeof stars>> = Object.fromEntries(Array.from({ length: STARS + 1 }, (_, star) => [
  star, { id: star, needpoint: star && 20 + 10 * star, atk: 120 * star, def: 80 * star, life: 2500 * star, fppercent: 100 * star },
]));
