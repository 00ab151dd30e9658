import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, type RowOf, table } from '#game/data/table';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';

/** Forging of the body's places: 1000 x kind + level. What a row gives is the whole of its level. */
export const forgings = table('normalepforging', {
  id: num,
  /** The first kind's level that the place must have before. */
  needlev: maybeNum,
  needitem: maybeNum,
  neednum: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
});

const act = EquipForgeAction.EquipForgeAction_NormalEquipForging;
const { forgedToTop: topBless, blessedToTop: topBless2 } = StringTable;

/** The twelve pieces on the body. */
export const line = {
  name: 'Trang Bị',
  lowest: 1,
  first: P.ITEMPOSITION_WRISTBANDS,
  last: P.ITEMPOSITION_CLOTH,
  main: 'adadadllllad',
  sum: ['row', 'activation'],
  better: 'base',
  isKnownFromStart: true,
  steps: {
    bless: { level: 'param1', rows: forgings, key: (_, level) => 1000 + level, gives: 'main', act, ask: [1, 'place'], top: topBless },
    bless2: {
      level: 'param2', rows: forgings, key: (_, level) => 2000 + level, gives: 'all', act, ask: [2, 'place'], top: topBless2,
      gate: ({ needlev = 0 }: RowOf<typeof forgings>, position: number, gear: Gear) =>
        gear.growth(position).param1 < needlev ? StringUtils.format('Cần cường hóa đến cấp %1 trước', needlev) : undefined,
    },
  },
} as const satisfies EquipLine;
