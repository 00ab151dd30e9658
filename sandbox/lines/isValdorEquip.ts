/*
 * Describes a made line of eighteen words and ten ranks. The line and its crafting sub open at
 * level 30, the upgrade only at 35. Two materials serve it.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'VALDOREQUIP',
  level: 30,
  isMade: true,
  subs: { VALDOREQUIPUP: { name: 'Nâng Cấp Valdor', level: 35 }, VALDOREQUIPSYNTHESIS: { name: 'Chế Tạo Valdor', level: 30 } },
  words: 'Mão Giáp Uyển Đai Hài Nhẫn Khiên Kỳ Giác Trống Cung Kiếm Long Phụng Quy Lân Hạc Bằng',
  ranks: 'Tân Binh, Vệ Sĩ, Kỵ Sĩ, Dũng Sĩ, Thống Lĩnh, Anh Hùng, Vương Giả, Bán Thần, Thần Tướng, Bất Diệt',
  about: 'Đúc cho một đội quân chưa từng thua, vì chưa từng ra trận.',
  materials: ['Valdor Thiết', 'Valdor Tinh'], family: 2,
  numbers: { material: 980_006_901, set: 30_000 },
};
