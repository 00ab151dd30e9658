import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../equipLines';
import { fromRealm } from '../gates';
import { ItemPosition as P } from '../ItemPosition';
import { itemTypes } from '../itemTables';
import { realmLevelOf } from './isRealmEquip';

/** Two beasts stand with each page of realm gear from the second on, and open with it. */
export const line = {
  name: 'Linh Thú', lowest: 5001, first: P.ITEMPOSITION_LINGSHOUEQUIPB, last: P.ITEMPOSITION_LINGSHOUEQUIPE, main: 'aaddll', fn: F.REALMEQUIP, sum: ['spiritBeast'], offeredUpTo: 5, better: 'rank', isKept: true, promises: 'Tăng TT Đặc Biệt cho nhân vật chính',
  gate: fromRealm(({ position }) => realmLevelOf(1 + Math.floor((position - P.ITEMPOSITION_LINGSHOUEQUIPB) / 2))),
  next(position, gear) {
    const worn = gear.worn(position)?.id;
    return itemTypes.row(worn ? worn + 1 : StringTable.EQUIP_RESOURCE[position]);
  },
} as const satisfies EquipLine;
