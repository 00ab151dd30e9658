/*
 * Describes a line whose places are shown in pages of six under five names, with a further range
 * shared between the pages. Whether a page is unseen is decided by a rule composed once, when the
 * module loads, from two gate helpers.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../EquipLine';
import { afterFilledPage, staysOpen } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Linh Xà',
  promises: StringTable.posTipsGrowth,
  empty: StringTable.NO_MATCHING_PIECE,
  first: P.ITEMPOSITION_SNAKE_BEGIN,
  last: P.ITEMPOSITION_SNAKE_END,
  fn: F.SNAKEEQUIP,
  risesByPlace: true,
  sum: ['row', 'special'],
  pages: {
    size: 6,
    unseen: staysOpen(afterFilledPage),
    shared: { first: P.ITEMPOSITION_SNAKE_RARE1, last: P.ITEMPOSITION_SNAKE_SPE },
    names: ['Huyền Minh', 'Đằng Vân', 'Tam Giới', 'Trấn Hải', 'Thôn Thiên'],
  },
} as const satisfies EquipLine;
