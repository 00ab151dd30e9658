import { inPanels, type SkinRow } from './skinunreal';
import type { Rows } from './Tables';

/** Looks that come with grades: one with the first star of mount, weapon, wings and clothes, and one with each step; divine ones with theirs. */
const names: Readonly<Record<number, readonly string[]>> = {
  1: ['Hạc Đưa Thư', 'Sói Xếp Hàng', 'Lân Cầm Đuốc', 'Rồng Ngái Ngủ'],
  2: ['Kiếm A Phúc', 'Mặc Trúc Bút', 'Chày Ru Rồng', 'Vành Trăng Mơ'],
  3: ['Cánh Diều Giấy', 'Cánh Ngàn Thư', 'Lửa Cuối Thu', 'Cánh Đêm Rằm'],
  4: ['Áo Lái Đò', 'Áo Hái Thuốc', 'Áo Ngủ Rồng', 'Áo Trăng Khuya'],
  5: ['Kiếm Tỉnh Giấc', 'Thương Xua Mây', 'Quạt Gọi Sáng'],
  6: ['Nai Dẫn Lối', 'Cáo Canh Khuya', 'Hổ Gác Mộng'],
};

/** The look of a grade's step. */
export const gradeLook = (kind: number, step: number): number => 100 * kind + 10 + step;

/** Divine weapons and mounts stand in panels as the others do. */
const sameAs: Readonly<Record<number, number>> = { 5: 2, 6: 1 };

/** Nobody sees them in his collection before he has them. */
export const rows: Rows<SkinRow> = Object.fromEntries(Object.entries(names).flatMap(([kind, looks]) => looks.map((name, step) => {
  const id = gradeLook(Number(kind), step);
  return [id, { id, name, type: 2 + step, rid3d: id, fetterid: Number(kind), color: 1, rank: 10 + step, maxstar: 0, way: 'Đến cùng bậc Ngoại Hình.', scaleui: 1, ...inPanels[sameAs[Number(kind)] ?? Number(kind)] }];
})));
