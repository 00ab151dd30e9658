import { equipLines } from '#game/items/equipLines';
import type { recipes } from '#game/items/recipes';
import { growingPieces, growingType } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const [FIRST, GROUP, PIECES] = [15_001, 361, 3];
const { first, last, up } = equipLines.isPutiEquip;

/** Bodhi pieces are made of three of the grade below, until they are golden: the grade below stands six rows before. */
export const rows: Rows<RowFor<typeof recipes>> = Object.fromEntries(growingPieces.filter(({ name, rank, type }) => name === 'isPutiEquip' && rank > 1 && Math.floor((type % 100_000) / 1000) <= up.colour).map(({ name, position, rank, type }) => {
  const id = FIRST + (last - first + 1) * (rank - 2) + position - first;
  return [id, { id, group: GROUP, name: 'Bồ Đề', rank: id, itemtype: type, needitem1: growingType(position, name, rank - 1), needcount1: PIECES }];
}));
