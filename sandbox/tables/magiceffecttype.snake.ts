import type { skills } from '#game/data/skills';
import type { RowFor, Rows } from './Tables';

type Skill = RowFor<typeof skills>;
const LEVELS = 10;
const blessings = [
  { type: 9069, name: 'Kim Xà Hộ Chủ', tell: (level: number) => `Kim Xà đi theo bên người, sát thương tăng ${5 * level}%.` },
  { type: 9070, name: 'Linh Xà Chúc Phúc', tell: (level: number) => `Tỷ lệ thuộc tính của trang bị Linh Xà tăng ${5 * level}%.` },
];

/** The blessings of the snake's year. */
export const rows: Rows<Skill> = Object.fromEntries(blessings.flatMap(({ type, name, tell }) => Array.from({ length: LEVELS }, (_, i) => {
  const id = 1000 * type + i + 1;
  return [id, { id, type, rid: type, name, level: i + 1, maxlev: LEVELS, generality: 1, desc: tell(i + 1) } as Skill];
})));
