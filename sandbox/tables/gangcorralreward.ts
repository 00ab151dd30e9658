import type { corralChests } from '#modules/xianmengcorral/corralTables';
import type { RowFor, Rows } from './Tables';

/** Chests of the guild's corral. */
export const rows: Rows<RowFor<typeof corralChests>> = Object.fromEntries(([
  [60, 4, 20_000], [300, 980000715, 5], [600, 960000001, 2], [1000, 980000761, 3], [1500, 4, 60_000], [2200, 8, 100], [3000, 960000001, 4], [4200, 980000930, 2], [5600, 4, 160_000], [7200, 960000001, 10],
] as const).map(([points, item, num], i) => [i + 1, { id: i + 1, points, item, num }]));
