/*
 * Describes one line of equipment as constant data: a plain range of places without sets, steps or
 * gate.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Dực Cụ',
  first: P.ITEMPOSITION_WING_MADENG,
  last: P.ITEMPOSITION_WING_JIANGSHEN,
  fn: F.WAIGUAN_WING,
  sum: ['row', 'activation'],
} as const satisfies EquipLine;
