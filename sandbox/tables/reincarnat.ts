import type { Rows } from './Tables';

const stars = 1000;

/** What a unit of cultivation is worth among prizes, by the stars of one's rebirths. */
export const rows: Rows<{ id: number; xwefficiency: number }> = Object.fromEntries(Array.from({ length: stars }, (_, i) => [i + 1, { id: i + 1, xwefficiency: 100 + 20 * i }]));
