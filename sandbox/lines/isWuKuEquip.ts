/*
 * Describes a line of six words and seven ranks from level 60. Each code ends in its rank, from
 * 5001 to 7007.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'WUKUSYSTEM',
  level: 60,
  facts: { icon: ['samurai-helmet', 'steel'] },
  words: 'Đao Thương Kiếm Kích Phủ Việt',
  ranks: 'Trấn Khố, Hộ Khố, Thần Khố, Thánh Khố, Thiên Khố, Đế Khố, Tổ Khố',
  codes: [5001, 5002, 5003, 5004, 5005, 6006, 7007],
  about: 'Khóa kho có ba lớp, lớp nào cũng kêu.', materials: ['Vũ Khố Thiết', 'Vũ Khố Lệnh'], family: 5,
};
