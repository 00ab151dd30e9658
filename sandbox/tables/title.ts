import type { title } from '#game/actors/actorTables';
import { MUNRA } from '#game/channel/channels';
import { ItemConst } from '#game/items/ItemConst';
import type { RowFor, Rows } from './Tables';

/** By kind: system, activities, feasts, glory, others, rare ones. The first five keep their numbers. Some are for one channel's players. */
const kinds: readonly (readonly [type: number, name: string, platform?: string])[] = [
  [1, 'Sơ Nhập Tiên Môn'], [2, 'Đệ Nhất Kiếm'], [1, 'Côn Lôn Anh Kiệt'], [2, 'Phú Giáp Thiên Hạ'], [1, 'Trảm Yêu Trừ Ma'],
  ...['Người Qua Đò', 'Bạn Của Sói', 'Khách Quen Lò Rèn', 'Dậy Trước Gà', 'Ngủ Sau Trăng', 'Thuộc Mọi Lối Tắt', 'Không Lạc Đường'].map((name) => [1, name] as const),
  ...['Vua Trồng Cây', 'Tay Săn Cổ Vật'].map((name) => [2, name] as const),
  ...['Đèn Sáng Nhất Phố', 'Người Gói Bánh', 'Tiếng Trống Đầu Năm'].map((name) => [3, name] as const),
  ...['Đứng Trên Đỉnh', 'Kẻ Ru Rồng Ngủ', 'Bia Đá Nhớ Tên'].map((name) => [4, name] as const),
  ...['Hay Quên Kiếm', 'Nói Mớ Có Vần'].map((name) => [5, name] as const),
  ...['Giấc Mơ Thứ Chín', 'Mây Không Chủ'].map((name) => [6, name] as const),
  [6, 'Khách Quý Munra', String(MUNRA)],
];

/** The item that activates a title and raises its stars. */
export const titleToken = (id: number): number => ItemConst.TITLE_START - 1 + id;

/** Titles over a player's head. */
export const rows: Rows<RowFor<typeof title>> = Object.fromEntries(kinds.map(([type, name, platform], i) => [i + 1, { id: i + 1, name, platform, rid: `title_${i + 1}`, type, notice: 1, rank: i, suiticon: titleToken(i + 1) }]));
