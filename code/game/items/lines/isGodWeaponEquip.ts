/*
 * Describes the Thần Khí line: its places, the two ways in which they grow, and the seven skills
 * that they open. Steps are kept in `param1` and dragon levels in `param2`; both take their rows
 * from one table, told apart by the leading digit of the key. Five skills count special pieces of
 * enough stars, the other two go by what the places have grown. The conditions read the gear
 * passed to them, so they answer for its owner.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, maybeText, num, table } from '#game/data/table';
import type { SkillRow } from '#game/fight/skills';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, LineSkill, Places } from '../EquipLine';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { goodPlaces } from '../skillCounts';

/** What places have grown, by 1000000 (steps) or 2000000 (dragon) + 1000 x place + level. */
export const divineWeaponSteps = table('godweapon', {
  id: num,
  name: maybeText,
  attrtype: maybeNum,
  attr: maybeNum,
  attr2: maybeNum,
  needitem1: maybeNum,
  neednum1: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  needstar: maybeNum,
});
/** Row 1: the five skills of the special weapons, and the stars that each begins with. Row 2: that of the steps, row 3 that of the dragon. */
export const weaponSkills = table('godweaponskill', { id: num, skillid: maybeText, param: maybeText });

const texts = {
  wearFirst: 'Hãy Trang Bị Trước Nhé!',
  needsStars: '%1 đạt 3 Sao mới có thể Ghép!',
  specialOfStars: '%1 món Thần Khí Đặc Biệt đạt %2 Sao',
  commonOfLevel: '6 món Thần Khí Thường đạt Lv%1',
  notReached: 'Điều kiện chưa đạt!',
  dragonOfLevel: '12 món Tr.Bị Thần Khí Đúc Rồng đạt Lv%1',
  composeFromStars: 'Chỉ Thần Khí 3 Sao trở lên mới có thể Ghép',
  level: 'Lv%1',
  opensAtStars: '12 món Thần Khí đạt %1 Sao sẽ Mở',
  dragonAtStars: '12 món Thần Khí đạt %1 Sao có thể Đúc Rồng',
} as const;
export const GodWeaponEquipStringTable = {
  ...texts,
  /** What ten levels of a place are called together. */
  STEP_TAG: ['Phàm', 'Hoang', 'Hồng', 'Trụ', 'Vũ', 'Hoàng', 'Huyền', 'Địa', 'Thiên'],
};
/**
 * The index is the number of full tens: a skill level of 1 asks for `param1` of 10 and is called
 * by the second name, as the first stands for less than ten. The nine names reach up to level 8.
 */
const { STEP_TAG } = GodWeaponEquipStringTable;
const { format } = StringUtils;

const places = { first: P.ITEMPOSITION_GODWEAPONEQUIP_START, last: P.ITEMPOSITION_GODWEAPONEQUIP_END };
/**
 * Common and special places meet without a gap: the common ones end just before the first special
 * one.
 */
const common = { first: places.first, last: P.ITEMPOSITION_GODWEAPONSPEEQUIP_START - 1 };
const special = { first: P.ITEMPOSITION_GODWEAPONSPEEQUIP_START, last: places.last };

/**
 * An empty place counts as rank 0, so it passes when 0 stars are asked for.
 */
const isOfStar = (gear: Gear, position: number, star: number): boolean => (gear.worn(position)?.rank ?? 0) >= star;
/** Whether a piece of so many stars is worn in every place. */
export function haveStar(star: number, gear: Gear): boolean {
  // The piece is looked for separately because the star test alone would let an empty place
  // through at 0 stars.
  for (let position = places.first; position <= places.last; position++) if (!gear.worn(position) || !isOfStar(gear, position, star)) return false;
  return true;
}

/**
 * Takes one entry of a text split by bars: entry 1 of "3|4" is 4. A missing row, a missing entry
 * or one that is no number gives 0.
 */
const part = (text: string | undefined, i: number): number => Number(text?.split('|')[i]) || 0;
const asked = (colour: string, text: string, have: number, of: number): string => format(StringTable.SKILL_TIP_LV6, colour, text, have, of);
/**
 * A skill row without a level counts as level 1, so the first level can be asked for before any
 * row is there.
 */
const levelOf = ({ level = 1 }: Partial<SkillRow>): number => level;

/** One of the five that special weapons of enough stars open. */
const ofStars = (i: number): LineSkill => {
  // Each further level asks for one star more than the one before: a skill that begins with 3
  // stars needs 4 at level 2.
  const starOf = (next: Partial<SkillRow>): number => part(weaponSkills.row(1)?.param, i) + levelOf(next) - 1;
  return {
    // A getter, so that the table is read when the type is asked for and not while this module
    // loads. The last three digits are cut off: 45001 gives 45.
    get type() { return Math.floor(part(weaponSkills.row(1)?.skillid, i) / 1000); },
    counts: goodPlaces(special, (gear, position, next) => isOfStar(gear, position, starOf(next)), ({ needitemcount1 = 0 }) => needitemcount1),
    asks: (next, { have, of }, colour) => asked(colour, format(texts.specialOfStars, of, starOf(next)), have, of),
    lack: texts.notReached,
  };
};

/** One of the two that the lowest level of the places brings. */
const ofLevels = (row: number, all: Places, isGood: (gear: Gear, position: number, level: number) => boolean, asks: (level: number) => string): LineSkill => ({
  // Rows 2 and 3 are read for their first entry only, again no sooner than the type is asked for.
  get type() { return Math.floor(part(weaponSkills.row(row)?.skillid, 0) / 1000); },
  isGranted: true,
  counts: goodPlaces(all, (gear, position, next) => isGood(gear, position, levelOf(next))),
  asks: (next, { have, of }, colour) => asked(colour, asks(levelOf(next)), have, of),
});

/**
 * The two grown skills differ in what they require: the dragon one wants a piece worn in the place
 * as well, the step one looks at `param1` alone.
 */
export const line = {
  name: 'Thần Khí', empty: texts.wearFirst, lowest: 5003, ...places, fn: F.GODWEAPONEQUIP, sum: ['divineWeaponMain'],
  sets: [{ ...common, leaves: PropertyEnum.ROLE_PROPERTY_MAGICWEAPONHRUT }],
  up: { part: 'isGodWeaponSpeEquip', from: 3, early: texts.needsStars, short: 'Không đủ nguyên liệu' },
  steps: {
    weaponStep: {
      level: 'param1',
      part: 'isGodWeaponComEquip',
      rows: divineWeaponSteps,
      // Place 5 at level 12 is row 1005012. Levels must stay below 1000, or they would run into
      // the rows of the next place.
      key: (position, level) => 1_000_000 + 1000 * position + level,
      gives: 'named',
      act: Act.EquipForgeAction_GodWeaponEquipForge,
      ask: [1, 'place'],
    },
    weaponDragon: {
      level: 'param2',
      rows: divineWeaponSteps,
      // The same place and level as for the steps lie exactly 1000000 higher, so the two kinds of
      // growth cannot meet while place and level keep their digits.
      key: (position, level) => 2_000_000 + 1000 * position + level,
      gives: 'named',
      act: Act.EquipForgeAction_GodWeaponEquipForge,
      ask: [2, 'place'],
      costsFirst: true,
      // Returns the text of what is lacking, or undefined when the way is open. A row with no
      // `needstar`, or with 0, asks for nothing; otherwise all places count, common and special.
      gate: ({ needstar }: { needstar?: number }, _position: number, gear: Gear) =>
        needstar && !haveStar(needstar, gear) ? format(texts.dragonAtStars, needstar) : undefined,
    },
  },
  skills: {
    each: [
      ...[0, 1, 2, 3, 4].map(ofStars),
      ofLevels(2, common, (gear, position, level) => gear.growth(position).param1 >= 10 * level, (level) => format(texts.commonOfLevel, STEP_TAG[level])),
      ofLevels(
        3,
        places,
        (gear, position, level) => gear.worn(position) !== undefined && gear.growth(position).param2 >= level,
        (level) => format(texts.dragonOfLevel, level),
      ),
    ],
    query: Act.EquipForgeAction_QueryGodWeaponEquipMagic, learn: Act.EquipForgeAction_LearnGodWeaponEquipMagic, isByPlace: true,
    theirs: ({ godweaponSkill }) => godweaponSkill,
  },
  parts: { isGodWeaponComEquip: [common.first, common.last], isGodWeaponSpeEquip: [special.first, special.last] },
} as const satisfies EquipLine;
