import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { afterPageBefore } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Phong Thần', lowest: 6001, first: P.ITEMPOSITION_FENGSHENEQUIP_BEGIN, last: P.ITEMPOSITION_FENGSHENEQUIP_END, fn: F.FENGSEHNEQUIP, sum: ['row', 'special'], better: 'rank',
  pages: { size: 7, gate: afterPageBefore }, isIdleWhileClosed: true,
  // The seventh piece of a hero is a special one.
  sets: [0, 1, 2, 3].map((hero) => P.ITEMPOSITION_FENGSHENEQUIP_BEGIN + 7 * hero).map((first) => ({ first, last: first + 5 })),
} as const satisfies EquipLine;
