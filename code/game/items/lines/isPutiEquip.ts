import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Bồ Đề', first: P.ITEMPOSITION_PUTI_BEGIN, last: P.ITEMPOSITION_PUTI_END, fn: F.PUTIEQUIP, sum: ['row', 'special', 'openLight'], isKnownFromStart: true,
  store: { position: P.ITEMPOSITION_PUTIPACK, size: 80, full: StringTable.SYS_NOTICE_PUTIPACKAGE_NOT_ENOUGH, told: 'puticangku' },
} as const satisfies EquipLine;
