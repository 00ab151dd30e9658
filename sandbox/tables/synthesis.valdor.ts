import type { recipes } from '#game/items/recipes';
import { growingPieces, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** Valdor gear is made rank by rank: a group for each, each piece of the one before. */
export const rows: Rows<RowFor<typeof recipes>> = Object.fromEntries(growingPieces.filter(({ name }) => name === 'isValdorEquip').map(({ name, position, rank, rankName, type }) => {
  const id = 100_000 + 1000 * rank + position;
  const iron = materialOf(name, 0);
  return [id, {
    id, group: 100 + rank, name: `Bậc ${rank} · ${rankName}`, rank: position, itemtype: type,
    ...(rank > 1 ? { needitem1: type - 1, needcount1: 1, needitem2: iron, needcount2: 3 * rank } : { needitem1: iron, needcount1: 3 }),
  }];
}));
