/*
 * Derives the zodiac recipes from the growing pieces, leaving out rank 1, which has no earlier
 * piece to be made from.
 */
import type { recipes } from '#game/items/recipes';
import { growingPieces, growingType, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const GROUP = 351;

/** Each zodiac piece becomes the next colour of its place. */
export const rows: Rows<RowFor<typeof recipes>> = Object.fromEntries(growingPieces.filter(({ name, rank }) => name === 'isZodiacEquip' && rank > 1).map(({ name, position, rank, type }) => {
  // A position ending in 03 gives 351032 for rank 2, which takes 10 of the material.
  const id = 1000 * GROUP + 10 * (position % 100) + rank;
  const before = growingType(position, name, rank - 1);
  return [id, { id, group: GROUP, name: 'Hộ Thần', rank: position, itemtype: type, param0: String(before), needitem1: before, needcount1: 1, needitem2: materialOf(name, 0), needcount2: 5 * rank }];
}));
