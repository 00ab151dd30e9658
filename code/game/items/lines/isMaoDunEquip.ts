/*
 * Declares a line of gear as plain data, without a gate, sets or growth steps.
 */
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Mâu Thuẫn',
  lowest: 6001,
  first: P.ITEMPOSITION_DAILYSPEAREQUIP,
  last: P.ITEMPOSITION_STARSHIELDEQUIP,
  main: 'ad',
  sum: ['row', 'special'],
} as const satisfies EquipLine;
