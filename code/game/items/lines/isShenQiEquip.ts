import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Khải Thị', first: P.ITEMPOSITION_GODREVELATIONEOUIPB, last: P.ITEMPOSITION_GODREVELATIONEOUIPE, fn: F.SHENQIEQUIPFORESHOW, sum: ['row', 'enchant', 'special'], better: 'base', isKnownFromStart: true } as const satisfies EquipLine;
