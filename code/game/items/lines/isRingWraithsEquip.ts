import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Giới Linh', first: P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, last: P.ITEMPOSITION_RINGWRAITHSEQUIP_END, fn: F.RINGWRAITHSEQUIP, sum: ['allPercent', 'row'], opened: 'ringWraithsLock' } as const satisfies EquipLine;
