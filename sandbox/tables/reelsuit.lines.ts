import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition } from '#game/items/ItemPosition';
import type { suits } from '#game/items/suits';
import { listedLines } from '../gearLines';
import { type GearSet, piecesOf } from '../pieces';
import type { RowFor, Rows } from './Tables';

/** Those of rare beasts name the first piece and the last one. */
const listed = (gear: GearSet): number[] => piecesOf(gear).filter((_, i, { length }) => gear.first !== ItemPosition.ITEMPOSITION_RAREANIMALSEQUIPB || i === 0 || i === length - 1);

/** What the sets of those lines give that do not rise from rank to rank. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(listedLines.flatMap(({ sets = {} }) => Object.entries(sets)).map(([id, gear]) => [id, {
  id: Number(id), name: gear.name, part: listed(gear).join('-'), attrb1_1: A.PROPERTY_ATK_PER, num1_1: 300, ...gear.skills,
}]));
