import type { title } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

const names = ['Sơ Nhập Tiên Môn', 'Đệ Nhất Kiếm', 'Côn Lôn Anh Kiệt', 'Phú Giáp Thiên Hạ', 'Trảm Yêu Trừ Ma'];

/** The item that activates a title and raises its stars. */
export const titleToken = (id: number): number => 970_020_950 + id;

/** Titles over a player's head. */
export const rows: Rows<RowFor<typeof title>> = Object.fromEntries(names.map((name, i) => [i + 1, { id: i + 1, name, rid: `title_${i + 1}`, type: 1 + (i % 2), notice: 1, rank: i, suiticon: titleToken(i + 1) }]));
