import type { EquipLineName } from '#game/items/equipLines';
import { elements } from '#modules/legendpill/pills';
import { growingLines, materialsOf } from '../gearLines';
import { shelf } from './shoppingmall';

/** What raises gear. */
export const rows = shelf(7, 1, [
  ...(Object.keys(growingLines) as EquipLineName[]).flatMap(materialsOf).map((id) => [id, 1, 10] as const), ...elements.map(({ pill }) => [pill, 1, 500] as const),
]);
