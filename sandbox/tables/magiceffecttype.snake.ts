/*
 * Builds ten levels for each of two blessings, keyed by 1000 x type + level, so 9069010 is the
 * last level of the first one.
 */
import type { SkillRow } from './magiceffecttype';
import type { Rows } from './Tables';

const LEVELS = 10;
const blessings: readonly { type: number; name: string; tell(level: number): string; passive?(level: number): SkillRow['passive'] }[] = [
  { type: 9069, name: 'Kim Xà Hộ Chủ', tell: (level) => `Kim Xà đi theo bên người, sát thương tăng ${5 * level}%.`, passive: (level) => ({ strikes: 5 * level }) },
  { type: 9070, name: 'Linh Xà Chúc Phúc', tell: (level) => `Tỷ lệ thuộc tính của trang bị Linh Xà tăng ${5 * level}%.` },
];

/** The blessings of the snake's year. */
export const rows: Rows<SkillRow> = Object.fromEntries(blessings.flatMap(({ type, name, tell, passive }) => Array.from({ length: LEVELS }, (_, i) => {
  const id = 1000 * type + i + 1;
  // Only the first blessing has a `passive` function; rows of the second get `undefined` there and
  // carry the words alone. Words and passive both reckon 5 x level, 50 at level 10, so change them
  // together.
  return [id, { id, type, rid: type, name, level: i + 1, maxlev: LEVELS, generality: 1, desc: tell(i + 1), passive: passive?.(i + 1) } as SkillRow];
})));
