import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Sơn Hải', first: P.ITEMPOSITION_SHANHAI_ONEB, last: P.ITEMPOSITION_SHANHAI_FOURE, fn: F.SHANHAIEQUIP, sum: ['row', 'colour'], isKnownFromStart: true } as const satisfies EquipLine;
