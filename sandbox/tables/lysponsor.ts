import type { Rows } from './Tables';

const jade = 960_000_403;
const tiers: readonly [jades: number, gift: string][] = [
  [10, '980000715*10'], [20, '980000761*5'], [50, '980000715*60'], [100, '980000761*30'], [200, '960000001*66'], [500, '960000001*199'],
];

/** Spirit jade, and what the first purchase of each tier brings besides. */
export const rows: Rows<{ id: number; awarditem: string }> = Object.fromEntries(tiers.map(([jades, gift], i) => [i + 1, { id: i + 1, awarditem: `${jade}*${jades},${gift}` }]));
