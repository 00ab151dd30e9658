import { PropertyEnum } from '#game/data/PropertyEnum';
import { wildLands } from '../wilderness';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const ATTRIBUTE = 17;

/** The Bá Thể that opens the further lands of the wilderness. */
export const rows: Rows<ConditionRow> = Object.fromEntries(wildLands.flatMap(({ gate: id, body }) => (id ? [[
  id, { id, type: ATTRIBUTE, param1: PropertyEnum.ROLE_PROPERTY_BATI, param2: body, param3: 0, desc: `Điểm Bá Thể đạt ${body}`, isfightcon: 0, function: '' },
]] : [])));
