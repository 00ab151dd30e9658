/*
 * Makes two groups of skill rows: five levels for each of four body skills, and six levels of one
 * skill for a whole set. Ids are 1000 times the type plus the level in both.
 */
import { JinShenEquipStringTable } from '#modules/jinshenequip/JinShenEquipStringTable';
import { bodyCondition, SET_SKILL } from '../bodySets';
import type { Passive } from '../server/passives';
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

/**
 * The order is that of the bodies, since the index picks the skill type and the condition.
 */
const kinds: readonly [name: string, desc: string, does: (level: number) => Passive][] = [
  ['Thanh Long Ngâm', 'Rồng xanh ngâm một tiếng, đòn đánh mạnh thêm %1%.', (level) => ({ strikes: 2 * level })],
  ['Bạch Hổ Sát', 'Mắt hổ không chớp, bạo kích nhiều thêm %1%.', (level) => ({ criticals: 2 * level })],
  ['Chu Tước Niết Bàn', 'Lửa Chu Tước sưởi người, cứ 5 giây hồi %1% HP.', (level) => ({ heals: 2 * level, everyS: 5 })],
  ['Huyền Vũ Hộ', 'Mai rùa che lưng, sát thương phải chịu giảm %1%.', (level) => ({ guards: 2 * level })],
];
const LEVELS = 5;

/** The skills of the golden bodies, each level with a step of its body; and what a whole set of their own pieces strengthens. */
export const rows: Rows<SkillRow> = Object.fromEntries([
  ...kinds.flatMap(([name, desc, does], body) => Array.from({ length: LEVELS }, (_, i): [number, SkillRow] => {
    const [type, level] = [JinShenEquipStringTable.skill_type[body], i + 1];
    const id = 1000 * type + level;
    // The text gets 2 * level by itself, apart from what does returns, so the two must be changed
    // together. Level 3 reads 6% and its passive also holds 6.
    return [id, { id, type, level, rid: type, name, desc: desc.replace('%1', String(2 * level)), maxlev: LEVELS, opencondition: bodyCondition(body, level), passive: does(level) } as SkillRow];
  })),
  ...[1, 2, 3, 4, 5, 6].map((level): [number, SkillRow] => {
    const id = 1000 * SET_SKILL + level;
    // The params count hundredths of a percent: level 3 tells 6% and holds 600.
    return [id, { id, type: SET_SKILL, level, rid: SET_SKILL, name: 'Kim Thân Hợp Nhất', desc: `Trang bị trên Kim Thân mạnh thêm ${2 * level}%.`, param0: 200 * level, param1: 200 * level, param2: 200 * level } as SkillRow];
  }),
]);
