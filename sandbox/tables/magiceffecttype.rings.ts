import { numbers } from '#game/data/numbers';
import type { skills } from '#game/fight/skills';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;

/** Numbers of what the ring's skills add: those of its stars, then those of its casting. */
export const ringGains = { star: numbers.rings.other, cast: numbers.rings.other + 10 };
/** And of the skill of bodhi gear. */
export const bodhiGains = numbers.rings.other + 20;
/** The defence that each of its awakenings adds. */
export const bodhiDefence = 600;
const kinds = [
  { type: 7110, name: 'Giới Quang', gains: ringGains.star, most: 4, tell: (level: number) => `Vòng sáng của nhẫn tăng ${(500 * level).toLocaleString('vi-VN')} Công.` },
  { type: 7111, name: 'Chúc Long', gains: ringGains.cast, most: 2, tell: (level: number) => `Rồng trong nhẫn tỉnh dậy, tăng ${(8000 * level).toLocaleString('vi-VN')} HP.` },
];

/** The skills of the divine ring. */
export const rows: Rows<Skill> = Object.fromEntries(kinds.flatMap(({ type, name, gains, most, tell }) => Array.from({ length: most }, (_, i) => {
  const id = 1000 * type + i + 1;
  return [id, { id, type, rid: type, name, level: i + 1, maxlev: most, power: gains + i, desc: tell(i + 1) } as Skill];
})));
