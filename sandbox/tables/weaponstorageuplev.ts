import type { armoryLevels } from '#game/items/lineTables';
import { materialOf } from '../gearLines';
import { armoryCondition } from './conditionalunlocking.rings';
import type { RowFor, Rows } from './Tables';

export const ARMORY_TOP = 10;

/** Levels of the armory. Each asks for a higher level of the role. */
export const rows: Rows<RowFor<typeof armoryLevels>> = Object.fromEntries(Array.from({ length: ARMORY_TOP }, (_, i) => i + 1).map((id) => [id, {
  id, conditiontype: armoryCondition(id), needitem1: materialOf('isWuKuEquip', 1), neednum1: 10 * id, needitem2: materialOf('isWuKuEquip', 0), neednum2: 5 * id, baseadd: 500 * id,
}]));
