import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Sơn Hải Thần', first: P.ITEMPOSITION_SHANHAI_GOD_ONEB, last: P.ITEMPOSITION_SHANHAI_GOD_FOURE, fn: F.SHANHAIGODEQUIP, sum: ['row'] } as const satisfies EquipLine;
