import type { Rows } from './Tables';

const names = ['Phiên Thiên Ấn', 'Cửu Long Đỉnh', 'Hỗn Nguyên Châu', 'Tru Tiên Kiếm', 'Âm Dương Kính', 'Thất Bảo Thụ'];

/** Magic treasures by kind. */
export const rows: Rows<{ id: number; name: string; scale: number; rid3d: number }> = Object.fromEntries(names.map((name, i) => [i + 1, { id: i + 1, name, scale: 1, rid3d: i + 1 }]));
