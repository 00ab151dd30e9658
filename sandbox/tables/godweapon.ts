import type { divineWeaponSteps } from '#game/items/itemSums';
import { mainAttribute } from '#game/items/equipLines';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { RowFor, Rows } from './Tables';

const places = P.ITEMPOSITION_GODWEAPONEQUIP_END - P.ITEMPOSITION_GODWEAPONEQUIP_START + 1;
const levels = 9;

/** Growth of the divine weapons' places: 1000000 (steps) or 2000000 (dragon) + 1000 x place + level. */
export const rows: Rows<RowFor<typeof divineWeaponSteps>> = Object.fromEntries(
  [1, 2].flatMap((kind) => Array.from({ length: places * levels }, (_, i) => {
    const position = P.ITEMPOSITION_GODWEAPONEQUIP_START + Math.floor(i / levels);
    const level = 1 + (i % levels);
    const id = 1_000_000 * kind + 1000 * position + level;
    return [id, { id, attrtype: mainAttribute(position), attr: 700 * level, attr2: kind === 1 ? 50 * level : 0 }];
  })),
);
