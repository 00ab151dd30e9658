import { heroPills } from '#game/items/lines/isFengShenEquip';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { elements } from '#modules/legendpill/pills';
import { growingNames, materialOf, materialsOf } from '../gearLines';
import { shelf } from './shoppingmall';

/** What raises gear; the keys to the ring's spirits for roses, too. */
export const rows = { ...shelf(4, 4, [[materialOf('isRingWraithsEquip', 1), 1, 3]]), ...shelf(7, 1, [
  ...growingNames.flatMap(materialsOf).map((id) => [id, 1, 10] as const), ...elements.map(({ pill }) => [pill, 1, 500] as const), ...heroPills.map((pill) => [pill, 1, 500] as const),
  ...miniBeastPills.map((pill, kind) => [pill, 1, [100, 400, 1000][kind]] as const),
]) };
