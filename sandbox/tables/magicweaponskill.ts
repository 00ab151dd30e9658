import type { Rows } from './Tables';

/** The magic weapon strikes faster: 14000 + level, in 1/10000 of its pace. */
export const rows: Rows<{ id: number; param1: number }> = Object.fromEntries(Array.from({ length: 10 }, (_, i) => [14_001 + i, { id: 14_001 + i, param1: 500 * (i + 1) }]));
