import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { fromRealm } from '../gates';
import { ItemPosition as P } from '../ItemPosition';
import { itemTypes } from '../itemTables';
import { realmLevelOf } from './isRealmEquip';

/** Two beasts stand with each page of realm gear from the second on, and open with it. */
export const line = {
  name: 'Linh Thú',
  lowest: 5001,
  first: P.ITEMPOSITION_LINGSHOUEQUIPB,
  last: P.ITEMPOSITION_LINGSHOUEQUIPE,
  main: 'aaddll',
  fn: F.REALMEQUIP,
  sum: ['spiritBeast'],
  offeredUpTo: 5,
  better: 'grade',
  isKept: true,
  promises: 'Tăng TT Đặc Biệt cho nhân vật chính',
  gate: fromRealm(({ position }) => realmLevelOf(1 + Math.floor((position - P.ITEMPOSITION_LINGSHOUEQUIPB) / 2))),
  /** Grade by grade. A better kind has no grade before its first: it comes as it is. */
  follows({ id = 0, equipposition = 0 }, worn) {
    const first = (worn?.id ?? StringTable.EQUIP_RESOURCE[equipposition] - 1) + 1;
    for (let type = first; type < id; type++) if (!itemTypes.row(type)) return true;
    return id === first;
  },
} as const satisfies EquipLine;
