import { DRAGONS } from './godweapon';
import type { Rows } from './Tables';

/** What the lowest dragon level of all twelve places adds to every piece, in 1/10000. */
export const rows: Rows = Object.fromEntries(Array.from({ length: DRAGONS + 1 }, (_, level) => [level, { id: level, attr: 100 * level }]));
