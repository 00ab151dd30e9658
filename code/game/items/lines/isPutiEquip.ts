import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Bồ Đề', first: P.ITEMPOSITION_PUTI_BEGIN, last: P.ITEMPOSITION_PUTI_END, fn: F.PUTIEQUIP, sum: ['row', 'special', 'openLight'], isKnownFromStart: true } as const satisfies EquipLine;
