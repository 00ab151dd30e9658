/*
 * Describes a line of seven words and seven ranks from level 84, with two materials and a share of
 * 100.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'RINGWRAITHSEQUIP',
  level: 84,
  words: 'Kim Mộc Thủy Hỏa Thổ Phong Lôi',
  ranks: 'Giới Linh, Giới Phách, Giới Hồn, Giới Tướng, Giới Vương, Giới Hoàng, Giới Thần',
  about: 'Trong nhẫn có người ở. Xin gõ nhẹ.', materials: ['Linh Tinh', 'Chìa Khóa Giới Linh'], family: 6, share: 100,
};
