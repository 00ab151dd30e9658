/*
 * Gathers the growing pieces by set id when the module loads, then writes one suit row per set.
 * Name, rank and skills are read from the first piece, so pieces that share an id must agree on
 * them.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import type { suits } from '#game/items/suits';
import { growingPieces } from '../gearLines';
import type { RowFor, Rows } from './Tables';

const sets = new Map<number, (typeof growingPieces)[number][]>();
for (const piece of growingPieces) {
  // The `Set` keeps a piece whose two ids are equal from being listed twice; an id that is missing
  // or 0 opens no group.
  for (const id of new Set([piece.set, piece.set2])) {
    if (sets.has(id)) sets.get(id)!.push(piece);
    else if (id) sets.set(id, [piece]);
  }
}

/** The sets of lines that grow from rank to rank: one for each rank. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries([...sets].map(([id, pieces]) => {
  const [{ group, group2, line, name, rank, rankName, set }] = pieces;
  const { sets: own = [] }: EquipLine = equipLines[name];
  const hasSecond = own.some(({ bonus }) => bonus === 2);
  const isSingle = own.some(({ bonus, counts }) => bonus !== 2 && counts === 1);
  // A piece may belong here through `set2`, and then the names and listed skills of `group2`
  // apply.
  const called = [line.setNames?.[set === id ? group : group2] ?? [], rankName].flat().join(' ');
  return [id, {
    id, name: called, uplevname: called, part: pieces.map(({ type }) => type).join('-'),
    attrb1_1: A.PROPERTY_ATK, num1_1: 500 * rank,
    ...(!isSingle && { attrb1_2: A.PROPERTY_PHYDEF, num1_2: 500 * rank, attrb1_3: A.PROPERTY_LIFE, num1_3: 5000 * rank }),
    ...(hasSecond && { attrb2_1: A.PROPERTY_ATK, num2_1: 1500 * rank, attrb2_2: A.PROPERTY_LIFE, num2_2: 15_000 * rank }), ...(typeof line.setSkills === 'function' ? line.setSkills(rank, group) : line.setSkills?.[set === id ? group : group2]),
  }];
}));
