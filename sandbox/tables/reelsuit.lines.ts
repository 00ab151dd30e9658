import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { suits } from '#game/items/suits';
import { gearSets, piecesOf } from './itemtype.lines';
import type { RowFor, Rows } from './Tables';

/** Skills that whole sets give, by set. */
const skills: Readonly<Record<number, { magic1_1?: number; magic1_2?: number; magic2_1?: number; showskill?: number }>> = {
  1003: { magic1_1: 7101001, magic1_2: 7102001 },
  1006: { magic1_1: 7104001, magic1_2: 7105001 },
  1009: { magic1_1: 7101001 },
  1011: { magic1_1: 7101001, magic2_1: 7102001 },
  1015: { magic1_1: 7101001 },
  1016: { magic1_1: 7102001 },
  1017: { magic1_1: 7102001, showskill: 1 },
  1018: { magic1_1: 7101001, showskill: 1 },
  1019: { magic1_1: 7101001 },
  1020: { magic1_1: 7101001, magic1_2: 7102001 },
  1021: { magic1_1: 7102001 },
  1023: { magic1_1: 7102001 },
};

/** What the sets of all gear lines besides the body's give. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(
  Object.entries(gearSets).map(([id, gear]) => [id, { id: Number(id), name: gear.name, part: piecesOf(gear).join('-'), attrb1_1: A.PROPERTY_ATK_PER, num1_1: 300, ...skills[Number(id)] }]),
);
