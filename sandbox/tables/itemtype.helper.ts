import { type ItemRow, plain, usedAtOnce } from './itemtype';
import type { Rows } from './Tables';

/** What a grain of sand is worth. */
export const sand = { item: 980_000_200, silver: 50 };
export const bell = 980_001_084;

/** What the paid assistant brings along. */
export const rows: Rows<ItemRow> = {
  [sand.item]: { ...plain(sand.item, 'Cát Ru Ngủ', 4, '111', `Rắc một nhúm lên gối, sáng ra thấy ${sand.silver} Thỏi Bạc. Trợ Thủ nào cũng mang theo một túi.`), sort: 2, ...usedAtOnce },
  [bell]: { ...plain(bell, 'Chuông Trợ Thủ', 5, '111', 'Lắc một cái, Trợ Thủ ở thêm một ngày. Lắc hai cái, Trợ Thủ giả vờ ngủ.'), sort: 2 },
};
