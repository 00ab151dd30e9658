/*
 * Makes rows for the merit token and two crackers, on consecutive ids.
 */
import { numbers } from '#game/data/numbers';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Merit takes this id itself and the crackers the next two.
 */
const first = numbers.additions.item + 6667;
/** What slain bosses are honoured with, and crackers for feasts. */
export const merit = first;
export const crackers = [first + 1, first + 2] as const;

/**
 * Each id also serves as picture name, so moving the base changes the pictures asked for.
 */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(merit, 'Công Trạng', 5, String(merit), 'Hạ BOSS trong Hội Tụ Bảo là có. Đổi lấy bảo vật ở Tiệm Công Trạng.'),
  plain(crackers[0], 'Pháo Tép', 3, String(crackers[0]), 'Đốt trong Mừng Tuần Lễ lúc nào cũng được. Nhỏ mà kêu.'),
  plain(crackers[1], 'Pháo Đại', 5, String(crackers[1]), 'Đốt trong Mừng Tuần Lễ lúc nào cũng được. Nhớ bịt tai.'),
].map((row) => [row.id, row]));
