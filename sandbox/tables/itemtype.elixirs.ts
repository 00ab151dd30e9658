import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** Each raises something for good. */
export const elixirs = [S.SPECIALELIXIR1, S.SPECIALELIXIR2, S.SPECIALELIXIR3, S.SPECIALELIXIR4] as const;
const tastes: readonly (readonly [name: string, desc: string])[] = [
  ['Tiên Đan Mãnh Lực', 'Công +1% mỗi viên. Vị như cắn phải chuôi kiếm.'], ['Tiên Đan Trường Sinh', 'HP +2% mỗi viên. Nhai kỹ, sống lâu.'],
  ['Tiên Đan Linh Bảo', 'Sát thương Pháp Bảo +5% mỗi viên. Pháp Bảo cũng thèm, đừng để nó thấy.'], ['Tiên Đan Thiên Bảo', 'Sát thương và bạo kích Pháp Bảo +5% mỗi viên.'],
];

/** Boxes of which one of each kind can be opened a day, and what lies in them. */
export const dailyBoxes: readonly { id: number; name: string; prizes: readonly (readonly [type: number, amount: number])[] }[] = [
  { id: 980_001_086, name: 'Hộp Ngày Gỗ', prizes: [[980_000_715, 10], [960_000_012, 1]] }, { id: 980_001_087, name: 'Hộp Ngày Đồng', prizes: [[980_000_715, 20], [980_000_761, 2]] },
  { id: 980_001_088, name: 'Hộp Ngày Bạc', prizes: [[980_000_761, 5], [960_000_052, 1]] }, { id: 980_001_090, name: 'Hộp Ngày Vàng', prizes: [[980_000_761, 8], [980_000_930, 1]] },
];

export const rows: Rows<ItemRow> = Object.fromEntries([
  ...elixirs.map((id, i) => plain(id, tastes[i][0], 6, '103', tastes[i][1])),
  ...dailyBoxes.map(({ id, name }, i) => plain(id, name, 2 + i, '104', 'Mỗi ngày chỉ mở được một hộp cùng loại. Hộp cũng cần nghỉ.')),
].map((row) => [row.id, { ...row, sort: 2 }]));
