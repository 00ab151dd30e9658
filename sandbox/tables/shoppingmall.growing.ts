import { heroPills } from '#game/items/lines/isFengShenEquip';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { elements } from '#modules/legendpill/pills';
import { materialsOf, growingNames } from '../gearLines';
import { shelf } from './shoppingmall';

/** What raises gear. */
export const rows = shelf(7, 1, [
  ...growingNames.flatMap(materialsOf).map((id) => [id, 1, 10] as const), ...elements.map(({ pill }) => [pill, 1, 500] as const), ...heroPills.map((pill) => [pill, 1, 500] as const),
  ...miniBeastPills.map((pill, kind) => [pill, 1, [100, 400, 1000][kind]] as const),
]);
