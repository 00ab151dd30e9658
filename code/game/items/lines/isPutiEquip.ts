/*
 * Describes a line of gear whose places grow in two independent ways. Bits in param1 mark the
 * awakenings done, which awakened turns into gains, while param2 is the light level that chooses a
 * row of openLights. Whether a place is open comes from opensOn, not from the owner's realm or
 * level.
 */
import { type Gain, gainsOf } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import { putiAwakenings } from '../activationTables';
import type { EquipLine } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { openLights, otherGains } from '../lineTables';

const PutiEquipStringTable = {
  wearFirst: 'Hãy trang bị đồ tương ứng trước',
  atTopLevel: 'Đã đạt cấp tối đa',
  opensOnDay: 'Mở server %1 ngày sẽ mở',
} as const;
const { wearFirst: notWorn, atTopLevel: atTop, opensOnDay: fromDay } = PutiEquipStringTable;

const places = { first: P.ITEMPOSITION_PUTI_BEGIN, last: P.ITEMPOSITION_PUTI_END };
/** Below it pieces are made of each other, unless a row says otherwise. */
const GOLD = 5;

/** Awakenings of a place that are done: a bit each, in any order. */
export const awakeningsDone = (mask: number): number[] => [1, 2, 3, 4, 5, 6].filter((step) => mask & (1 << (step - 1)));

/** What the awakenings of places with a piece add, and their skills. */
function awakened(gear: Gear): Gain[] {
  const gains: Gain[] = [];
  for (let position = places.first; position <= places.last; position++) {
    // A mask of 5 gives steps 1 and 3, and so rows 100 x place + 1 and + 3. An empty place gives
    // no steps, whatever its mask holds.
    const done = gear.worn(position) ? awakeningsDone(gear.growth(position).param1) : [];
    const rows = done.map((step) => putiAwakenings.row(100 * position + step));
    for (const row of rows) if (row) gains.push([row.attrtype ?? 0, row.attrvalue ?? 0], [row.attrtype2 ?? 0, row.attrvalue2 ?? 0]);
    // The highest step done names the skill, and the number of steps done is its level: with steps
    // 1 and 3, the row of step 3 names it and the level is 2.
    const skill = skills.row(1000 * (rows.at(-1)?.skill ?? 0) + done.length);
    gains.push(...gainsOf(otherGains.row(skill?.power ?? 0)));
  }
  // Absent attributes were entered as 0 above; pairs without a type or a value drop out here.
  return gains.filter(([type, value]) => type && value);
}

export const line = {
  name: 'Bồ Đề',
  promises: StringTable.posTipsGrowth + StringTable.posTipsGetWay,
  lowest: 2001,
  ...places,
  fn: F.PUTIEQUIP,
  risesByPlace: true,
  sum: ['row', 'special', 'openLight'],
  isKnownFromStart: true,
  empty: notWorn,
  store: { position: P.ITEMPOSITION_PUTIPACK, size: 80, full: StringTable.SYS_NOTICE_PUTIPACKAGE_NOT_ENOUGH, told: 'puticangku' },
  // Which places are open the server tells alone.
  gate: (gear, { position }) => {
    // A missing opensOn or a day of 0 leaves the place open.
    const day = gear.opensOn?.(position);
    return day ? StringUtils.format(fromDay, day) : undefined;
  },
  up: { part: 'isPutiEquip', from: 0, colour: GOLD, early: 'Trang bị Bồ Đề phải đạt phẩm chất Vàng mới có thể nâng cấp' },
  steps: {
    putiLight: {
      level: 'param2',
      rows: openLights,
      // For a place numbered 300, level 2 reads row 30002; levels must stay below 100 to keep
      // places apart.
      key: (position, level) => 100 * position + level,
      gives: 'all',
      share: 'baseadd',
      isInPiece: true,
      act: Act.EquipForgeAction_BodhiEquipOpenLight,
      ask: ['place'],
      top: atTop,
    },
  },
  also: awakened,
} as const satisfies EquipLine;
