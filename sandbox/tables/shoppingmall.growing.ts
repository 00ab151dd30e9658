import type { EquipLineName } from '#game/items/equipLines';
import { growingLines, materialsOf } from '../gearLines';
import { shelf } from './shoppingmall';

/** What raises gear. */
export const rows = shelf(7, 1, (Object.keys(growingLines) as EquipLineName[]).flatMap(materialsOf).map((id) => [id, 1, 10] as const));
