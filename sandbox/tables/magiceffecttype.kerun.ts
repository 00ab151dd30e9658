/*
 * Makes five skills of one level each, with types running on from FIRST_BEAST_SKILL in list order.
 */
import type { skills } from '#game/fight/skills';
import { FIRST_BEAST_SKILL } from '../rareBeasts';
import type { RowFor, Rows } from './Tables';

/**
 * The amounts stand only in these texts and in no field of the rows; reordering the list moves
 * names to other ids.
 */
const made = [
  ['Linh Trảo', 'Công của chủ nhân tăng 800.'], ['Thú Uy', 'Sức mạnh Dị Thú tăng 100.'], ['Cuồng Nộ', 'Sát thương của mọi Dị Thú tăng 0,5%.'],
  ['Cộng Minh', 'Thuộc tính của cả nhóm Dị Thú tăng 2%.'], ['Vạn Thú Triều', 'Sức mạnh Dị Thú tăng 250.'],
] as const;

/** The five skills of rare beasts. */
export const rows: Rows<RowFor<typeof skills>> = Object.fromEntries(made.map(([name, desc], i) => {
  const type = FIRST_BEAST_SKILL + i;
  return [1000 * type + 1, { id: 1000 * type + 1, type, rid: type, level: 1, name, desc, generality: 1 }];
}));
