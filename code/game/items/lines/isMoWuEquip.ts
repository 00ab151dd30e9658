import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { EquipBaseStringTable as T } from '../EquipBaseStringTable';
import type { EquipLine } from '../EquipLine';
import { afterColour, only } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

const GREEN = 1;
const [first, last] = [P.ITEMPOSITION_MOWUEQUIP_BEGIN, P.ITEMPOSITION_MOWUEQUIP_END];
const rising = { first, last: last - 1 };

/** Runes: they rise by others of their kind. The last one is found as it is. */
export const line = {
  name: 'Phù Văn Hộ Thần', lowest: 1000, first, last, fn: F.MOWUEQUIP, sum: ['row', 'special'], better: 'type',
  sets: [rising],
  gate: only({ [last]: afterColour(rising, GREEN, T.errorTips) }),
  parts: { isRisingRune: [rising.first, rising.last] },
  up: { part: 'isRisingRune', isInPack: true, short: T.upItemNoenough },
} as const satisfies EquipLine;
