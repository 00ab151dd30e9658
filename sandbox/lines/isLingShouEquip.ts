/*
 * Builds 24 listed pieces out of eight beasts in three grades each. The index of a beast is added
 * to the first position, so reordering the beasts moves their pieces to other positions. The
 * grades of one beast share its position and differ by rank and name.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { ListedLine } from '../gearLines';

/**
 * The first grade adds no word, and the trim below takes off the space it would leave.
 */
const grades = ['', 'Trưởng Thành', 'Hóa Thần'];

/** Two for each page of realm gear from the second on, in three grades. */
export const beasts: readonly [name: string, about: string][] = [
  ['Cửu Vĩ Linh Hồ', 'Chín đuôi, mỗi đuôi một ý kiến.'], ['Bạch Trạch', 'Biết tên mọi yêu quái, chỉ quên tên mình.'],
  ['Ngưu Ma Nhỏ', 'Húc trước, hỏi sau.'], ['Đồng Tước', 'Hót một tiếng, cả rừng thức dậy.'],
  ['Thạch Quy', 'Đi chậm, nên chưa từng lạc.'], ['Phong Báo', 'Gió đến rồi mới thấy nó.'],
  ['Hỏa Lân', 'Sưởi ấm được bảy người, nếu ngồi xa.'], ['Thiên Cẩu', 'Ăn trăng xong lại nhả ra.'],
];

export const line: ListedLine = {
  pieces: beasts.flatMap(([name, about], i) =>
    grades.map((grade, r) => ({
      first: P.ITEMPOSITION_LINGSHOUEQUIPB + i,
      color: 5,
      rank: r + 1,
      name: `${name} ${grade}`.trim(),
      word: 'Linh Thú',
      about,
      more: { atk: 0, def: 0, life: 0 },
    })),
  ),
};
