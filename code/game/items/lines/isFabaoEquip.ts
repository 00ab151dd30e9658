import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Pháp Bảo', first: P.ITEMPOSITION_FABAOEQUIP_START, last: P.ITEMPOSITION_FABAOEQUIP_END, fn: F.FABAO_VALDOR, sum: ['row', 'activation'] } as const satisfies EquipLine;
