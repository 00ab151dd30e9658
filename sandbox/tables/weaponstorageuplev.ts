import type { armoryLevels } from '#game/items/lineTables';
import { materialOf } from '../gearLines';
import { armoryCondition } from './conditionalunlocking.rings';
import type { RowFor, Rows } from './Tables';

/** What the armory's keeper is called, level by level. */
export const armoryTitles = ['Gác Kho', 'Giữ Khóa', 'Mài Gươm', 'Luyện Giáp', 'Trấn Khố', 'Hộ Khố', 'Thần Khố', 'Thánh Khố', 'Thiên Khố', 'Đế Khố'] as const;
const ARMORY_TOP = armoryTitles.length;

/** Levels of the armory. Each asks for a higher level of the role. */
export const rows: Rows<RowFor<typeof armoryLevels>> = Object.fromEntries(Array.from({ length: ARMORY_TOP }, (_, i) => i + 1).map((id) => [id, {
  id, conditiontype: armoryCondition(id), needitem1: materialOf('isWuKuEquip', 1), neednum1: 10 * id, needitem2: materialOf('isWuKuEquip', 0), neednum2: 5 * id, baseadd: 500 * id, title: `wuku_${id}`,
}]));
