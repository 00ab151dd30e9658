import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

/** A range of places, for each of the six spirits. */
const everySpirit = (first: number, last: number): number[] => [0, 10, 20, 30, 40, 50].flatMap((step) => [first + step, last + step]);

export const line = {
  name: 'Nguyên Thần', first: P.ITEMPOSITION_YUANSHENEQUIP1_RARE1, last: P.ITEMPOSITION_YUANSHENEQUIP6_SPE, fn: F.YUANSHENEQUIP, sum: ['row'],
  // The special piece of each, its core, is told by its rank.
  better: (position) => ((position - P.ITEMPOSITION_YUANSHENEQUIP1_RARE1) % 10 === 9 ? 'rank' : 'power'),
  parts: {
    isRareYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_RARE1, P.ITEMPOSITION_YUANSHENEQUIP1_RARE3),
    isNormalYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL1, P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL6),
    isSpeYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_SPE, P.ITEMPOSITION_YUANSHENEQUIP1_SPE),
  },
} as const satisfies EquipLine;
