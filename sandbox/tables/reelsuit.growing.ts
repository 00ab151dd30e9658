import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { suits } from '#game/items/suits';
import { growingPieces } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** The sets of lines that grow from rank to rank: one for each rank. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries([...new Set(growingPieces.map(({ set }) => set))].filter(Boolean).map((id) => {
  const pieces = growingPieces.filter(({ set }) => set === id);
  const [{ group, line, rank, rankName }] = pieces;
  return [id, {
    id, name: rankName, uplevname: rankName, part: pieces.map(({ type }) => type).join('-'),
    attrb1_1: A.PROPERTY_ATK, num1_1: 500 * rank, attrb1_2: A.PROPERTY_PHYDEF, num1_2: 500 * rank, attrb1_3: A.PROPERTY_LIFE, num1_3: 5000 * rank, ...line.setSkills?.[group],
  }];
}));
