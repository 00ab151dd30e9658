/*
 * Lists the materials that flying swords and their souls consume and turns them into item rows;
 * the ids come from swordItems, so the rules that spend them and these rows share one source.
 */
import { swordItems } from '../swords';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Icons are already strings here and go to plain unchanged. The three soul entries follow the
 * index order of swordItems.soul.
 */
const things: readonly [id: number, name: string, color: number, icon: string, desc: string][] = [
  [swordItems.own, 'Kiếm Phôi', 4, '201', 'Phôi của một thanh phi kiếm. Đủ số thì kiếm tự biết đường về.'],
  [swordItems.star, 'Tinh Thiết', 4, '207', 'Dùng để tăng sao phi kiếm.'],
  [swordItems.soul[0], 'Hồn Sinh Thảo', 4, '208', 'Dùng để tăng cấp Hồn Sinh của kiếm hồn.'],
  [swordItems.soul[1], 'Hồn Thủ Ngọc', 4, '202', 'Dùng để tăng cấp Hồn Thủ của kiếm hồn.'],
  [swordItems.soul[2], 'Hồn Công Hỏa', 4, '203', 'Dùng để tăng cấp Hồn Công của kiếm hồn.'],
  [swordItems.skill, 'Trang Kiếm Phổ Rách', 5, '105', 'Trang rách của một cuốn kiếm phổ. Dùng để học kỹ năng phi kiếm.'],
];

/** What the swords and their soul are raised with. */
export const rows: Rows<ItemRow> = Object.fromEntries(things.map(([id, name, color, icon, desc]) => [id, plain(id, name, color, icon, desc)]));
