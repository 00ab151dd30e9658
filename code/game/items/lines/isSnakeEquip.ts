import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = { name: 'Linh Xà', first: P.ITEMPOSITION_SNAKE_BEGIN, last: P.ITEMPOSITION_SNAKE_END, fn: F.SNAKEEQUIP, sum: ['row', 'special'] } as const satisfies EquipLine;
