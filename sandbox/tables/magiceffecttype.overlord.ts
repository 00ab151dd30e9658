/*
 * Makes the levels of three overlord skills, whose types are taken from overlordSkills by
 * position. Each has its own top level and a function that gives its gains.
 */
import type { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import { overlordSkills } from '#game/items/lines/isOverlordEquip';
import { gainWords } from '../gainWords';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;
const { first, last } = equipLines.isOverlordEquip;

/**
 * The third skill packs the first and last place of the gear into needlevel as 1000 * first +
 * last; at level 4 it has def 8000 and param0 20.
 */
const all: readonly [name: string, desc: string, top: number, gains: (level: number) => Parameters<typeof gainWords>[0] & { param0?: number; needlevel?: number }][] = [
  ['Bá Khí', 'Sáu món hiếm cùng rung.', 21, (level) => ({ atk: 1000 * level })],
  ['Bá Thể Chân Thân', 'Bốn món đặc biệt khép thành một vòng.', 19, (level) => ({ life: 20_000 * level })],
  ['Vương Tinh', 'Sao của mười sáu món soi cho nhau.', 6, (level) => ({ def: 2000 * level, param0: 5 * level, needlevel: 1000 * first + last })],
];

/** The skills that overlord gear brings by itself. */
export const rows: Rows<Skill> = Object.fromEntries(all.flatMap(([name, desc, maxlev, gains], i) => Array.from({ length: maxlev }, (_, n) => {
  const id = 1000 * overlordSkills[i] + n + 1;
  // Words and fields come from the same gains, so they agree.
  return [id, { id, type: overlordSkills[i], level: n + 1, rid: overlordSkills[i], name, desc: `${desc} ${gainWords(gains(n + 1))}.`, maxlev, ...gains(n + 1) } as Skill];
})));
