import type { skills } from '#game/data/skills';
import { DRAGONS, STEPS } from './godweapon';
import { firstWeaponSkill } from './godweaponskill';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

/** Learned skills begin with two weapons, and ask for one more each time. */
const LEARNED = 5;
const all: readonly [name: string, desc: string, top: number, gains?: (level: number) => object][] = [
  ['Khai Thiên', 'Một nhát mở trời, tăng Công.', LEARNED, (level) => ({ atk: 1500 * level })],
  ['Trấn Địa', 'Đất yên thì chân vững, tăng Thủ.', LEARNED, (level) => ({ def: 1500 * level })],
  ['Dưỡng Sinh', 'Binh khí cũng biết thương chủ, tăng HP.', LEARNED, (level) => ({ life: 15_000 * level })],
  ['Phá Quân', 'Trống chưa dứt, trận đã tan, tăng Công.', LEARNED, (level) => ({ atk: 3000 * level })],
  ['Quy Nguyên', 'Mười hai món về một, tăng Công và HP.', LEARNED, (level) => ({ atk: 3000 * level, life: 30_000 * level })],
  ['Luyện Khí', 'Cả sáu món thường cùng bậc thì cùng sáng.', Math.floor(STEPS / 10)],
  ['Chúc Long Hộ Khí', 'Mỗi cấp, cả mười hai món mạnh thêm 1%.', DRAGONS],
];

/** The skills that divine weapons open. */
export const rows: Rows<Skill> = Object.fromEntries(all.flatMap(([name, desc, maxlev, gains], i) => Array.from({ length: maxlev }, (_, n) => {
  const type = firstWeaponSkill + i;
  const id = 1000 * type + n + 1;
  return [id, { id, type, level: n + 1, rid: type, name, desc, maxlev, ...(gains && { generality: 1, needitemcount1: n + 2, ...gains(n + 1) }) } as Skill];
})));
