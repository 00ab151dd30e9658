import { ItemConst } from '#game/items/ItemConst';
import { REALM_SHELF } from '#modules/realmshop/shopHub';
import { shelf } from './shoppingmall';

/** Experience for the levels that a realm asks for; stones and pellets for the power. */
export const rows = shelf(REALM_SHELF, 1, [
  [960_000_010, 1, 16, 20, 5], [960_000_012, 1, 36, 45, 5], [960_000_014, 1, 64, 80, 5], [980_000_715, 5, 20, 25, 10], [ItemConst.REALMMEDECINE, 1, 160, 200, 1],
]);
