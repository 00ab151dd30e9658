import type { machineRanks } from '#modules/krzzzact/machine';
import type { RowFor, Rows } from './Tables';

/** Every third rebirth the machine knows better beasts. */
export const rows: Rows<RowFor<typeof machineRanks>> = Object.fromEntries(Array.from({ length: 13 }, (_, rebirth) => [rebirth + 1, { id: rebirth + 1, rank: Math.min(4, 2 + Math.floor(rebirth / 3)) }]));
