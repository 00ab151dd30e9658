import { equipLines } from '#game/items/equipLines';
import type { recipes } from '#game/items/recipes';
import { growingPieces, growingType, materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const { parts: { isNormalBawang: [, lastOrdinary] } } = equipLines.isOverlordEquip;
/** Three pieces of a kind make the next rank at first, then two, then one with more and more iron. */
const piecesFor = (rank: number): number => (rank <= 4 ? 3 : rank <= 8 ? 2 : 1);

/** Overlord gear is made rank by rank: the special places have a group of their own. */
export const rows: Rows<RowFor<typeof recipes>> = Object.fromEntries(growingPieces.filter(({ name, rank }) => name === 'isOverlordEquip' && rank > 1).map(({ name, position, rank, type }) => {
  const group = position > lastOrdinary ? 331 : 330;
  const id = 1000 * group + 100 * (position - equipLines[name].first) + rank;
  const before = growingType(position, name, rank - 1);
  return [id, {
    id, group, name: group === 330 ? 'Bá Vương' : 'Đặc Biệt', rank: 100 * position + rank, itemtype: type, needitem1: before, needcount1: piecesFor(rank),
    ...(rank > 2 && { needitem2: materialOf(name, 0), needcount2: 2 * rank }),
  }];
}));
