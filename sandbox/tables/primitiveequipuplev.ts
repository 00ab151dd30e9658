/*
 * Lays out a row for each place from first to last and each level up to RANKS, keyed by 1000 times
 * the place plus the level.
 */
import { equipLines } from '#game/items/equipLines';
import type { valdorLevels } from '#game/items/lines/isValdorEquip';
import { materialOf, RANKS, worthOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const { first, last } = equipLines.isValdorEquip;

/** Levels of Valdor places: each asks for six pieces of a rank. */
export const rows: Rows<RowFor<typeof valdorLevels>> = Object.fromEntries(Array.from({ length: (last - first + 1) * RANKS }, (_, i) => {
  // With i equal to RANKS, the place moves on to first + 1 and the level restarts at 1.
  const [position, level] = [first + Math.floor(i / RANKS), 1 + (i % RANKS)];
  const id = 1000 * position + level;
  return [id, { id, needitem: materialOf('isValdorEquip', 1), neednum: 2 * level, condition: 1000 + level, needequipnum: 6, ...worthOf(position, level, true) }];
}));
