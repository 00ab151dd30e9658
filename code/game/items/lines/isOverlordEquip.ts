import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { EquipLine } from '../equipLines';
import { ItemPosition as P } from '../ItemPosition';

/** Stars of the places, by 1000 x place + star. */
export const overlordStars = table('lordequipuplev', {
  id: num, needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, attrnum: maybeNum,
});

export const line = {
  name: 'Bá Vương', lowest: 4001, first: P.ITEMPOSITION_LORDEQUIPB, last: P.ITEMPOSITION_LORDEQUIPE, fn: F.OVERLORDEQUIP, sum: ['overlordBody', 'row'], isKnownFromStart: true,
  store: { position: P.ITEMPOSITION_BAWANGPACK, size: 100, full: StringTable.SYS_NOTICE_BAWANGPACKAGE_NOT_ENOUGH, told: 'bawangcangku', asksPack: true },
  sets: [
    { first: P.ITEMPOSITION_LORDEQUIPB, last: P.ITEMPOSITION_LORDEQUIP_PUTONG_END },
    { first: P.ITEMPOSITION_LORDEQUIP_PUTONG_END + 1, last: P.ITEMPOSITION_PUTONGEND },
    { first: P.ITEMPOSITION_LORDSPECIALEQUIPB, last: P.ITEMPOSITION_LORDSPECIALEQUIPE },
  ],
  steps: {
    overlordStar: {
      level: 'param1', rows: overlordStars, key: (position, star) => 1000 * position + star, gives: 'all', body: 'attrnum', act: Act.EquipForgeAction_LordEquipUpLev, ask: ['place'],
      top: 'Trang Bị Này Đã Được Tăng Lên Max Sao',
    },
  },
  parts: { isNormalBawang: [P.ITEMPOSITION_LORDEQUIPB, P.ITEMPOSITION_PUTONGEND] },
} as const satisfies EquipLine;
