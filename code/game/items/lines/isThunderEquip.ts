/*
 * Describes a line whose whole range of places forms a single set. Its last two places are also
 * named as a part, so a piece worn there belongs to the set and to that part alike.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Lôi Đình',
  promises: StringTable.posTipsGrowth,
  empty: StringTable.NO_MATCHING_PIECE,
  lowest: 19_001,
  first: P.ITEMPOSITION_THUNDER_BEGIN,
  last: P.ITEMPOSITION_THUNDER_END,
  fn: F.THUNDEREQUIP,
  risesByPlace: true,
  sum: ['row', 'special'],
  sets: [{ first: P.ITEMPOSITION_THUNDER_BEGIN, last: P.ITEMPOSITION_THUNDER_END }],
  parts: { isThunderSpeEquip: [P.ITEMPOSITION_THUNDER_END - 1, P.ITEMPOSITION_THUNDER_END] },
} as const satisfies EquipLine;
