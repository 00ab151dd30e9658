/*
 * Describes a line of twelve words and ten ranks, and three of its lists must keep their length
 * and order. The codes end in the rank they belong to: 5001 is the first, 6006 the sixth, 7010 the
 * tenth. The models number twelve, as the words do.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'GODWEAPONEQUIP', level: 45, subs: { GODWEAPONEQUIPSYN: { name: 'Ghép Thần Khí', level: 45 } },
  words: 'Đao Kiếm Thương Phiến Bút Kích Chùy Luân Phủ Liên Cung Diệp',
  ranks: 'Sơ Tinh, Song Tinh, Tam Tinh, Tứ Tinh, Ngũ Tinh, Lục Tinh, Thất Tinh, Bát Tinh, Cửu Tinh, Thập Tinh',
  codes: [5001, 5002, 5003, 5004, 5005, 6006, 6007, 6008, 7009, 7010], about: 'Rơi từ trên trời xuống. Ai đứng dưới thì tránh ra.',
  materials: ['Thần Khí Tinh', 'Thần Khí Thiết'], family: 4,
  // What has a long pole stands by its middle.
  models: [[440, 3.2], [441, 3.2], [113, 2.4], [443, 3.2], [444, 3], [116, 2.4], [446, 3.2], [117, 2.4], [448, 3.2], [118, 2.4], [450, 3.2], [451, 3.2]],
};
