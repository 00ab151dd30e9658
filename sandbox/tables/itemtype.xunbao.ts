/*
 * Turns the keys and points of the lucky draws into item rows by id.
 */
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Icons are numbers here and become strings in the mapping; sort stays at the default 0.
 */
const keys: readonly [id: number, name: string, color: number, icon: number, desc: string][] = [
  [97000001, 'Chìa Khóa Tầm Bảo', 4, 120, 'Mở một rương trong Tầm Bảo. Thiếu thì dùng KNB thay thế.'],
  [97000002, 'Điểm Tầm Bảo', 4, 121, 'Mỗi lần tầm bảo được 1 điểm, đổi bảo vật ở Đổi Điểm.'],
  [97000003, 'Chìa Khóa Vườn Tiên', 5, 122, 'Dùng để tầm bảo trong các lễ hội.'],
];

/** What lucky draws take. */
export const rows: Rows<ItemRow> = Object.fromEntries(keys.map(([id, name, color, icon, desc]) => [id, plain(id, name, color, String(icon), desc)]));
