/*
 * Describes a line of six words and eight ranks from level 68. Each rank has its own code, in
 * which both the thousands and the end grow by one: 2001, 3002, up to 9008.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'PUTIEQUIP', level: 68, subs: { PUTIEQUIPUPLEV: { name: 'Nâng Cấp Bồ Đề', level: 68 }, PUTIEQUIPOPENLIGHT: { name: 'Khai Quang Bồ Đề', level: 68 } },
  words: 'Diệp Căn Hoa Quả Chi Hạt',
  ranks: 'Thanh Tịnh, Lam Quang, Tử Khí, Kim Quang, Hồng Liên, Tuệ Giác, Viên Mãn, Đại Ngộ',
  codes: [2001, 3002, 4003, 5004, 6005, 7006, 8007, 9008],
  about: 'Ngồi dưới gốc cây đủ lâu thì cây tặng cho.', materials: ['Bồ Đề Tinh', 'Bồ Đề Quang'], family: 1, special: [A.ROLE_PROPERTY_PARRY, 100], eats: 4,
};
