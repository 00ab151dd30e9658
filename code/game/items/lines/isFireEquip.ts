/*
 * Describes the Liệt Hỏa line as a single range of places that is also its one set; the last two
 * places form a part of their own and still belong to that set.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Liệt Hỏa',
  promises: StringTable.posTipsGrowth,
  empty: StringTable.NO_MATCHING_PIECE,
  lowest: 18_001,
  first: P.ITEMPOSITION_FIRE_BEGIN,
  last: P.ITEMPOSITION_FIREE_END,
  fn: F.FIREEQUIP,
  risesByPlace: true,
  sum: ['row', 'special'],
  sets: [{ first: P.ITEMPOSITION_FIRE_BEGIN, last: P.ITEMPOSITION_FIREE_END }],
  parts: { isFireSpeEquip: [P.ITEMPOSITION_FIREE_END - 1, P.ITEMPOSITION_FIREE_END] },
} as const satisfies EquipLine;
