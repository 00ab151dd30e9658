import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Dị Thú', first: P.ITEMPOSITION_RAREANIMALSEQUIPB, last: P.ITEMPOSITION_RAREANIMALSEQUIPE, fn: F.KERUN, sum: ['row', 'activation'] } as const satisfies EquipLine;
