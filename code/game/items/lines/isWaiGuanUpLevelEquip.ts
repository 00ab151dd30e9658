/*
 * Describes a line of four groups of four places. Each group yields two entries over the same
 * range, one that needs 2 pieces and one for bonus 2, which makes eight sets in all.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Ngoại Hình Vàng', lowest: 5001, first: P.WAIGUANEQUIP_ONE_B, last: P.WAIGUANEQUIP_FOUR_E, fn: F.WAIGUAN, sum: ['row', 'activation'],
  sets: [P.WAIGUANEQUIP_ONE_B, P.WAIGUANEQUIP_TWO_B, P.WAIGUANEQUIP_THREE_B, P.WAIGUANEQUIP_FOUR_B].flatMap((first) => [
    { first, last: first + 3, need: 2, counts: 1, isFlagged: true },
    { first, last: first + 3, bonus: 2, counts: 1, isFlagged: true } as const,
  ]),
} as const satisfies EquipLine;
