/*
 * Makes the ten levels of a single skill, each asking for as many scrolls as its level.
 */
import type { skills } from '#game/fight/skills';
import { SKILL } from '#modules/shanhaijukun/kun';
import { mountainSeaItems } from './itemtype.mountainsea';
import type { RowFor, Rows } from './Tables';

const LEVELS = 10;

/** The skill of the Kun. */
export const rows: Rows<RowFor<typeof skills>> = Object.fromEntries(Array.from({ length: LEVELS }, (_, i) => {
  const [id, level] = [1000 * SKILL + i + 1, i + 1];
  // Level 10 brings 20,000 atk and 200,000 life. The text repeats both formulas, so change them
  // together.
  return [id, {
    id, type: SKILL, rid: SKILL, name: 'Thôn Thiên', level, maxlev: LEVELS, generality: 1, needitemtype1: mountainSeaItems.scroll, needitemcount1: level, atk: 2000 * level, life: 20_000 * level,
    desc: `Côn há miệng một lần, cả bầu trời hụt đi một miếng. Công Sơn Hải +${(2000 * level).toLocaleString('vi-VN')}, HP +${(20_000 * level).toLocaleString('vi-VN')}.`,
  }];
}));
