import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { fromRebirth } from '../gates';
import { ItemConst } from '../ItemConst';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Chuyển Sinh', lowest: 2000, first: P.ITEMPOSITION_REINCARNATIONEQUIP_START, last: P.ITEMPOSITION_REINCARNATIONEQUIP_END, fn: F.REINCARNATION, sum: ['row'], gate: fromRebirth(ItemConst.USEREINCARNATION / 10) } as const satisfies EquipLine;
