/*
 * Describes one line of equipment as constant data, summed from its rows and specials, without
 * sets, store or gate.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Vũ Khố Hiếm',
  lowest: 6001,
  first: P.ITEMPOSITION_WUKUSPECIAL_START,
  last: P.ITEMPOSITION_WUKUSPECIAL_END,
  fn: F.WUKUSYSTEM,
  sum: ['row', 'special'],
} as const satisfies EquipLine;
