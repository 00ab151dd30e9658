/*
 * Describes a line of four groups of places, each a set of six that counts 4. The sets reckon
 * their ends from the first place, while the named parts take theirs from the position constants,
 * so the two agree only as long as a group holds six places.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  sets: [P.ITEMPOSITION_RIDEQUIPB, P.ITEMPOSITION_GODARMEQUIPB, P.ITEMPOSITION_WINGEQUIPB, P.ITEMPOSITION_FASHIONEQUIPB].map((first) => ({
    first,
    last: first + 5,
    counts: 4,
    isFlagged: true,
  })),
  name: 'Ngoại Hình', lowest: 4001, first: P.ITEMPOSITION_RIDEQUIPB, last: P.ITEMPOSITION_FASHIONEQUIPE, fn: F.WAIGUAN, sum: ['row', 'activation'],
  parts: {
    isWaiGuanUpRIDEStepEquip: [P.ITEMPOSITION_RIDEQUIPB, P.ITEMPOSITION_RIDEQUIPE],
    isWaiGuanUpGODARMStepEquip: [P.ITEMPOSITION_GODARMEQUIPB, P.ITEMPOSITION_GODARMEQUIPE],
    isWaiGuanUpWINGStepEquip: [P.ITEMPOSITION_WINGEQUIPB, P.ITEMPOSITION_WINGEQUIPE],
    isWaiGuanUpFASHIONStepEquip: [P.ITEMPOSITION_FASHIONEQUIPB, P.ITEMPOSITION_FASHIONEQUIPE],
  },
} as const satisfies EquipLine;
