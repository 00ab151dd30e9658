/*
 * Two fixed rows of beads, the second with three times the first's attributes.
 */
import type { beads } from '#modules/exptest/trial';
import type { RowFor, Rows } from './Tables';

export const rows: Rows<RowFor<typeof beads>> = { 1: { id: 1, addsweeptime: 1, atk: 300, phydef: 150, life: 6000 }, 2: { id: 2, addsweeptime: 2, atk: 900, phydef: 450, life: 18_000 } };
