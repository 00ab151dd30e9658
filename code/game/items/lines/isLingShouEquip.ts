import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Linh Thú', first: P.ITEMPOSITION_LINGSHOUEQUIPB, last: P.ITEMPOSITION_LINGSHOUEQUIPE, main: 'aaddll', fn: F.REALMEQUIP, sum: ['spiritBeast'], offeredUpTo: 5 } as const satisfies EquipLine;
