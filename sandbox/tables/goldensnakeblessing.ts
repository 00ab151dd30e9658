import type { Rows } from './Tables';

/** Blessings of the snake's year: 100 x blessing + level. */
export const rows: Rows = Object.fromEntries([1, 2].flatMap((kind) => Array.from({ length: 10 }, (_, i) => [100 * kind + i + 1, { id: 100 * kind + i + 1, effectvalue: 500 * (i + 1) }])));
