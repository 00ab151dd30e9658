/*
 * Turns a short list of shop currencies into item rows keyed by id.
 */
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * The icon is a number here and becomes a string in the mapping; every other field keeps the
 * defaults of plain.
 */
const coins: readonly [id: number, name: string, color: number, icon: number, desc: string][] = [
  [960_000_001, 'Hoa Hồng', 5, 110, 'Đổi vật phẩm ở quầy Hoa Hồng trong Tiên Phường.'],
  [980_007_013, 'Ấn Mùa', 5, 202, 'Đổi vật phẩm ở cửa hàng của mùa.'],
  [980_007_014, 'Chìa Khóa Đồng', 3, 9011, 'Mở rương bí mật ở Chợ Đêm.'],
];

/** What shops take in place of money. */
export const rows: Rows<ItemRow> = Object.fromEntries(coins.map(([id, name, color, icon, desc]) => [id, plain(id, name, color, String(icon), desc)]));
