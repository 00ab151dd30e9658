import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { EquipLine } from '../EquipLine';
import { ItemPosition as P } from '../ItemPosition';

/** Colours of the places, by 100 x set + colour, the sets from 1; `baseadd`: by how much the value of the place's main attribute grows, in 1/10000. */
export const mountainSeaColours = table('shanhaicolor', {
  id: num, needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, baseadd: maybeNum,
});

const [first, last, size] = [P.ITEMPOSITION_SHANHAI_ONEB, P.ITEMPOSITION_SHANHAI_FOURE, 9];
/** The monsters of the sets, in the order of their places. */
export const mountainSeaBeasts = ['Thao Thiết', 'Cửu Vĩ Hồ', 'Bạch Trạch', 'Chúc Long'] as const;
/** The set of a place, from 0. */
export const setOf = (position: number): number => Math.floor((position - first) / size);

export const line = {
  name: 'Sơn Hải',
  promises: StringTable.posTipsGrowth,
  lowest: 0,
  first,
  last,
  fn: F.SHANHAIEQUIP,
  joins: 'mountainSea',
  sum: ['row', 'colour'],
  isKnownFromStart: true,
  pages: { size, names: mountainSeaBeasts },
  sets: mountainSeaBeasts.map((_, set) => ({ first: first + size * set, last: first + size * set + size - 1 })),
  steps: {
    mountainSeaColour: {
      level: 'param1', rows: mountainSeaColours, key: (position, colour) => 100 * (setOf(position) + 1) + colour, gives: 'main', isInPiece: true,
      act: Act.EquipForgeAction_ShanHaiEquipAwaken, ask: ['place'], top: 'Trang bị đã đạt phẩm chất cao nhất',
    },
  },
} as const satisfies EquipLine;
