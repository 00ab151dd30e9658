/*
 * Turns a short list of tuples into currency rows keyed by id. `currency` is exported, so that
 * other tables can build rows of the same shape.
 */
import type { virtualItems } from '#game/items/itemTables';
import type { RowFor, Rows } from './Tables';

/** Its own tip tells of it. */
export function currency(id: number, name: string, color: number, icon: number, desc: string): RowFor<typeof virtualItems> {
  // The icon need not equal the id: 980005497 shows 46.
  return { id, name, color, desc, icon: String(icon), rid: String(icon), itemid: id };
}

/**
 * Each tuple is spread into `currency`, so its order must be that of the parameters.
 */
const list: readonly Parameters<typeof currency>[] = [
  [4, 'Thỏi Bạc', 3, 4, 'Dùng được trong Tiên Phường, không thể giao dịch.'],
  [5, 'KNB', 5, 5, 'Tiền quý nhất của tiên giới.'],
  [6, 'Trân Bối', 4, 6, 'Vỏ sò quý, đổi vật phẩm hiếm ở Tiệm Trân Bối.'],
  [7, 'EXP', 2, 7, 'Tích đủ thì tăng cấp.'],
  [8, 'Quân Công', 3, 8, 'Lập công trên chiến trường thì có, đổi được đồ trong Tiên Phường.'],
  [45, 'Tu Vi', 4, 45, 'Nền tảng để đột phá và chuyển sinh.'],
  [980005497, 'Hắc Kim Cương', 7, 46, 'Đá quý kết tinh từ hỗn độn.'],
];

export const rows: Rows<RowFor<typeof virtualItems>> = Object.fromEntries(list.map((one) => [one[0], currency(...one)]));
