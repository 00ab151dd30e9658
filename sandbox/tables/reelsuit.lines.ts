import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { suits } from '#game/items/suits';
import { listedLines } from '../gearLines';
import { piecesOf } from '../pieces';
import type { RowFor, Rows } from './Tables';

/** What the sets of those lines give that do not rise from rank to rank. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(listedLines.flatMap(({ sets = {} }) => Object.entries(sets)).map(([id, gear]) => [id, {
  id: Number(id), name: gear.name, part: piecesOf(gear).join('-'), attrb1_1: A.PROPERTY_ATK_PER, num1_1: 300, ...gear.skills,
}]));
