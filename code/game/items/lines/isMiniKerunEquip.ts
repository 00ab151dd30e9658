import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { EquipLine } from '../equipLines';
import { afterPageBefore } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

export const line = {
  name: 'Tiểu Dị Thú', first: P.ITEMPOSITION_MINIKERUN_BEGIN, last: P.ITEMPOSITION_MINIKERUN_END, fn: F.MINIKERUN, sum: ['row', 'special', 'setAndPills'], better: 'rank',
  pages: { first: P.ITEMPOSITION_MINIKERUN2_SPE1, size: 6, shared: { first: P.ITEMPOSITION_MINIKERUN1_NORMAL1, last: P.ITEMPOSITION_MINIKERUN1_NORMAL6 }, gate: afterPageBefore },
  parts: {
    isMiniKerunNormalEquip: [P.ITEMPOSITION_MINIKERUN1_NORMAL1, P.ITEMPOSITION_MINIKERUN2_SPE1 - 1],
    isMiniKerunSpeEquip: [P.ITEMPOSITION_MINIKERUN2_SPE1, P.ITEMPOSITION_MINIKERUN_END],
  },
} as const satisfies EquipLine;
