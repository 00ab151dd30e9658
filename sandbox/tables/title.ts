import type { Rows } from './Tables';

const names = ['Sơ Nhập Tiên Môn', 'Đệ Nhất Kiếm', 'Côn Lôn Anh Kiệt', 'Phú Giáp Thiên Hạ', 'Trảm Yêu Trừ Ma'];

/** Titles over a player's head. */
export const rows: Rows<{ id: number; name: string; rid: string }> = Object.fromEntries(names.map((name, i) => [i + 1, { id: i + 1, name, rid: `title_${i + 1}` }]));
