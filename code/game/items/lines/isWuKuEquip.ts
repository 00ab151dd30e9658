import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { fromRebirth } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

const [first, last] = [P.ITEMPOSITION_WUKUSYSTEM_START, P.ITEMPOSITION_WUKUSYSTEM_END];

export const line = {
  name: 'Vũ Khố', lowest: 5001, first, last, fn: F.WUKUSYSTEM, sum: ['row', 'armoryLevel', 'special'],
  // A piece may be too much for a player, its place never is.
  gate: fromRebirth(({ isWearing, piece }) => (isWearing ? (piece.realm ?? 0) : 0)),
  // Simpler ones are worn until a golden one comes.
  up: { colour: 5, early: 'Trang bị Vũ Khố phải đạt phẩm chất Vàng mới có thể nâng cấp', short: 'Không đủ nguyên liệu' },
  // Two rows of three, and all six.
  sets: [{ first, last: first + 2 }, { first: first + 3, last }, { first, last, column: 'equipsetid2' }],
  store: { position: P.ITEMPOSITION_WUKUPACK, told: 'wukucangku', isApart: true },
} as const satisfies EquipLine;
