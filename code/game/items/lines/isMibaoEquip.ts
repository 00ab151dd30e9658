/*
 * Declares a line of gear by its places and sums alone, with no growth steps.
 */
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Mật Bảo',
  lowest: 6001,
  first: P.ITEMPOSITION_RARETREASUREEQUIPB,
  last: P.ITEMPOSITION_RARETREASUREEQUIPE,
  sum: ['row', 'special'],
} as const satisfies EquipLine;
