import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { fromRebirth } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Vũ Khố', first: P.ITEMPOSITION_WUKUSYSTEM_START, last: P.ITEMPOSITION_WUKUSYSTEM_END, fn: F.WUKUSYSTEM, sum: ['row', 'armoryLevel', 'special'], gate: fromRebirth(({ piece }) => piece.realm ?? 0),
  store: { position: P.ITEMPOSITION_WUKUPACK, told: 'wukucangku', isApart: true },
} as const satisfies EquipLine;
