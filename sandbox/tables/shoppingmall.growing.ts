import type { EquipLineName } from '#game/items/equipLines';
import { growingLines, materialOf } from '../gearLines';
import { shelf } from './shoppingmall';

/** What raises gear. */
export const rows = shelf(7, 1, (Object.keys(growingLines) as EquipLineName[]).flatMap((name) => ([0, 1] as const).map((kind) => [materialOf(name, kind), 1, 10] as const)));
