import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Thánh Thú', first: P.ITEMPOSITION_THERIONEQUIPB, last: P.ITEMPOSITION_THERIONEQUIPE, fn: F.HOLYBEASTEQUIP, sum: ['row', 'totem', 'special'], isKnownFromStart: true } as const satisfies EquipLine;
