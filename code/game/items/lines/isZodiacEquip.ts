import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Sinh Tiêu', first: P.ITEMPOSITION_ZODIACEQUIP_START, last: P.ITEMPOSITION_ZODIACEQUIP_END, fn: F.ZODIACEQUIP, sum: ['row'],
  parts: {
    // The first piece of the tiger and of the dragon carries the blessing.
    isZodiacBlessEquip: [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START],
    isZodiacNormalEquip: [P.ITEMPOSITION_ZODIACEQUIP_TIGER_START + 1, P.ITEMPOSITION_ZODIACEQUIP_TIGER_END, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_START + 1, P.ITEMPOSITION_ZODIACEQUIP_DRAGON_END],
  },
} as const satisfies EquipLine;
