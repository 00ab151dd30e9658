import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Đầu Hàm', lowest: 5000, first: P.ITEMPOSITION_TOUXIANEQUIP_START, last: P.ITEMPOSITION_TOUXIANEQUIP_END, fn: F.TOUXIAN, sum: ['row'] } as const satisfies EquipLine;
