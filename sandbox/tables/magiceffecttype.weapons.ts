/*
 * Builds the skills of divine weapons, whose types count up from `firstWeaponSkill` in the order
 * of the list. Entries with a `gains` function get a demand and gains that rise with the level;
 * the last two have none and carry only name, words and level. How many levels there are differs
 * from entry to entry.
 */
import type { skills } from '#game/fight/skills';
import { gainWords } from '../gainWords';
import { DRAGONS, STEPS } from './godweapon';
import { firstWeaponSkill } from './godweaponskill';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

/** Learned skills begin with two weapons, and ask for one more each time. */
const LEARNED = 5;
const all: readonly [name: string, desc: string, top: number, gains?: (level: number) => Parameters<typeof gainWords>[0]][] = [
  ['Khai Thiên', 'Một nhát mở trời.', LEARNED, (level) => ({ atk: 1500 * level })],
  ['Trấn Địa', 'Đất yên thì chân vững.', LEARNED, (level) => ({ def: 1500 * level })],
  ['Dưỡng Sinh', 'Binh khí cũng biết thương chủ.', LEARNED, (level) => ({ life: 15_000 * level })],
  ['Phá Quân', 'Trống chưa dứt, trận đã tan.', LEARNED, (level) => ({ atk: 3000 * level })],
  ['Quy Nguyên', 'Mười hai món về một.', LEARNED, (level) => ({ atk: 3000 * level, life: 30_000 * level })],
  ['Luyện Khí', 'Cả sáu món thường cùng bậc thì cùng sáng.', Math.floor(STEPS / 10)],
  ['Chúc Long Hộ Khí', 'Mỗi cấp, cả mười hai món mạnh thêm 1%.', DRAGONS],
];

/** The skills that divine weapons open. */
export const rows: Rows<Skill> = Object.fromEntries(all.flatMap(([name, desc, maxlev, gains], i) => Array.from({ length: maxlev }, (_, n) => {
  // The place in the list makes the type, so a new entry belongs at the end; elsewhere it would
  // change the ids after it.
  const type = firstWeaponSkill + i;
  const id = 1000 * type + n + 1;
  // `n` starts at 0, so level 1 asks for 2 and level 5 for 6. Without `gains` the spread adds
  // nothing, and the words stand alone.
  return [id, { id, type, level: n + 1, rid: type, name, desc: gains ? `${desc} ${gainWords(gains(n + 1))}.` : desc, maxlev, ...(gains && { generality: 1, needitemcount1: n + 2, ...gains(n + 1) }) } as Skill];
})));
