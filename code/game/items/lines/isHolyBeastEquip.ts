import { realmName } from '#game/actors/actorTables';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, num, table } from '#game/data/table';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, LineSkill } from '../EquipLine';
import { fromRealm } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { allOf } from '../skillCounts';

/**
 * What the beasts' places grow, by 100000 x kind (1 shape, 2 totem) + 100 x place + level. `opentype`: the realm from which the shape
 * grows without a piece, and the rank of the piece that the totem asks for.
 */
export const holyBeastForging = table('therionequipforging', {
  id: num, atk: maybeNum, def: maybeNum, life: maybeNum, needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum, opentype: maybeNum,
});
type Row = { opentype?: number };

export const HolyBeastEquipStringTable = {
  wearFirst: 'Hãy trang bị Thánh Thú tại vị trí này trước',
  rankTooLow: 'Bậc trang bị Thánh Thú chưa đủ để khắc đồ đằng',
  needsRealmOrGear: 'Đạt Cảnh Giới %1 hoặc mặc trang bị Thánh Thú để tiếp tục',
  opensAtRealm: 'Mở khi đạt Cảnh Giới %1',
  /** What a skill asks for: the shape of its beast, the rank of its piece, its totem; and what is told while one is too low. */
  skillNeeds: [
    { asked: "<font color='%1'>Tượng hình %5: %3/%2</font>", low: ': tượng hình chưa đủ cấp' },
    { asked: "<font color='%1'>Bậc trang bị %5: %3/%2</font>", low: ': trang bị chưa đủ bậc' },
    { asked: "<font color='%1'>Đồ đằng: %3/%2</font>", low: ': đồ đằng chưa đủ cấp' },
  ],
  posName: ['Thanh Long', 'Bạch Hổ', 'Chu Tước', 'Huyền Vũ', 'Kỳ Lân', 'Phượng Hoàng'],
  /** Before the level of a totem. */
  names: ['Long ', 'Hổ ', 'Tước ', 'Vũ ', 'Lân ', 'Phượng '],
} as const;
const { names, posName, skillNeeds } = HolyBeastEquipStringTable;
const { format } = StringUtils;

const places = { first: P.ITEMPOSITION_THERIONEQUIPB, last: P.ITEMPOSITION_THERIONEQUIPE };
export const forgingRow = (kind: number) => (position: number, level: number): number => 100_000 * kind + 100 * position + level;
const SKILLS = 3;

/** The first, second or third skill of a beast: it costs nothing, and asks for its shape, the rank of its piece and its totem. */
const skillOf = (beast: number, n: number): LineSkill => {
  const position = places.first + beast;
  return {
    type: 5601 + SKILLS * beast + n,
    follows: n > 0,
    counts: allOf(
      ({ needlevel = 0 }, gear) => ({ have: gear.growth(position).param1, of: needlevel }),
      ({ needitemtype = 0 }, gear) => ({ have: gear.worn(position)?.rank ?? 0, of: needitemtype }),
      ({ needitemcount = 0 }, gear) => ({ have: gear.growth(position).param2, of: needitemcount }),
    ),
    asks: (_next, { each = [] }) => each.flatMap(({ have, of }, i) => {
      const totem = i === 2 ? names[beast] : '';
      return of ? [format(skillNeeds[i].asked, have >= of ? '#00ff00' : '#ff0000', totem + of, totem + have, totem + of, posName[beast])] : [];
    }).join('<br>'),
    lack: ({ each = [] }) => posName[beast] + skillNeeds[each.findIndex(({ have, of }) => have < of)].low,
  };
};

export const line = {
  name: 'Thánh Thú',
  empty: HolyBeastEquipStringTable.wearFirst,
  ...places,
  fn: F.HOLYBEASTEQUIP,
  risesByPlace: true,
  sum: ['row', 'totem', 'special'],
  isKnownFromStart: true,
  // The first beast is there from the start, the others come with the realm that their sample piece names.
  gate: fromRealm(({ position, first }) => (position > places.first ? (first.realm ?? 0) : 0), HolyBeastEquipStringTable.opensAtRealm),
  isHiddenWhileClosed: 'butNext',
  steps: {
    holyBeastShape: {
      level: 'param1',
      rows: holyBeastForging,
      key: forgingRow(1),
      gives: 'all',
      isBare: true,
      growsEmpty: true,
      act: Act.EquipForgeAction_TherioEquipForging,
      ask: ['place', 1],
      gate: ({ opentype = 0 }: Row, position: number, gear: Gear) =>
        gear.worn(position) || gear.owner.realm >= opentype
          ? undefined
          : format(HolyBeastEquipStringTable.needsRealmOrGear, realmName(opentype)),
    },
    holyBeastTotem: {
      level: 'param2',
      rows: holyBeastForging,
      key: forgingRow(2),
      gives: 'all',
      isInPiece: true,
      act: Act.EquipForgeAction_TherioEquipForging,
      ask: ['place', 2],
      gate: ({ opentype = 0 }: Row, position: number, gear: Gear) =>
        (gear.worn(position)?.rank ?? 0) >= opentype ? undefined : HolyBeastEquipStringTable.rankTooLow,
    },
  },
  skills: {
    areOfRole: true,
    each: posName.flatMap((_, beast) => [0, 1, 2].map((n) => skillOf(beast, n))),
    theirs: ({ holyBeastSkill }) =>
      holyBeastSkill.flatMap((levels, beast) => levelsIn(levels).map((level, n) => (level ? 1000 * (5601 + SKILLS * beast + n) + level : 0))),
  },
} as const satisfies EquipLine;

/** The levels of a beast's three skills in one number: the first two are digits. */
export const levelsIn = (packed: number): number[] => [packed % 10, Math.floor(packed / 10) % 10, Math.floor(packed / 100)];
export const packLevels = ([first, second, third]: readonly number[]): number => first + 10 * second + 100 * third;
