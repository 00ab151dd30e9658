import type { realms } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

const names = ['Luyện Khí', 'Trúc Cơ', 'Kim Đan', 'Nguyên Anh', 'Hóa Thần', 'Luyện Hư', 'Hợp Thể', 'Đại Thừa', 'Độ Kiếp', 'Phi Thăng'];

/** Levels of the realms, three to each. */
export const rows: Rows<RowFor<typeof realms> & { id: number }> = Object.fromEntries(
  Array.from({ length: 3 * names.length }, (_, i) => [i + 1, { id: i + 1, realm: Math.floor(i / 3) + 1, realmname: `${names[Math.floor(i / 3)]} tầng ${1 + (i % 3)}` }]),
);
