/*
 * Describes a line whose pages, names and spirits are read from the game's own tables. The last
 * place of each page is left out of the places. The codes run from 2001 to 2009, and the tenth is
 * 3010.
 */
import { equipLines } from '#game/items/equipLines';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { between } from '#game/items/places';
import type { GrowingLine } from '../gearLines';

const { first, pages: { last, names, size } } = equipLines.isYuanShenEquip;
/**
 * The first level opens the line, the others the further spirits in order: YUANSHENEQUIP2 at 70,
 * YUANSHENEQUIP3 at 90. A new spirit needs a level here.
 */
const opens = [60, 70, 90, 110, 130];
const [, ...further] = spirits;

/** Pieces fall in every rank; only the cores grow, which stand apart. */
export const line: GrowingLine = {
  fun: 'YUANSHENEQUIP', level: opens[0],
  subs: Object.fromEntries(further.flatMap(({ name }, i) => [[`YUANSHENEQUIP${i + 2}`, { name, level: opens[i + 1] }]])),
  places: between({ first, last }).filter((position) => (position - first) % size !== size - 1),
  words: 'Hồn Phách Mệnh Ý Niệm Thần Thức Khí Tâm',
  whose: names,
  ranks: 'Xuất Khiếu, Nhập Định, Ly Thể, Quy Nguyên, Hóa Anh, Thông Huyền, Hợp Thần, Vô Tướng, Vô Niệm, Vô Ngã',
  // Dragons drop them by such numbers.
  codes: Array.from({ length: 10 }, (_, i) => (i < 9 ? 2001 : 3001) + i), about: 'Nhẹ đến nỗi phải ghi vào sổ mới nhớ là đang mang.',
  materials: ['Dung Hợp Thạch', 'Nguyên Thần Đan'], family: 2,
  setSkills: equipLines.isYuanShenEquip.sets.map(() => ({ magic1_1: 7_101_001, magic2_1: 7_102_001, showskill: 1 })),
};
