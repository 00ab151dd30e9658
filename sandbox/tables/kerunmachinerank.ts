/*
 * Lists the beast rank the machine offers at each rebirth count.
 */
import type { machineRanks } from '#modules/krzzzact/machine';
import type { RowFor, Rows } from './Tables';

const REBIRTHS = 12;
const [FIRST_RANK, BEST_RANK] = [2, 4];

/** Every third rebirth the machine knows better beasts. */
const rankAt = (rebirth: number): number => Math.min(BEST_RANK, FIRST_RANK + Math.floor(rebirth / 3));

/**
 * Ids are one above the rebirth count. Rebirths 0 to 2 give rank 2, 3 to 5 rank 3, and 6 to 12
 * rank 4.
 */
export const rows: Rows<RowFor<typeof machineRanks>> = Object.fromEntries(
  Array.from({ length: REBIRTHS + 1 }, (_, rebirth) => [rebirth + 1, { id: rebirth + 1, rank: rankAt(rebirth) }]),
);
