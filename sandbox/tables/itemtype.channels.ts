import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What only the channels' gifts bring. */
export const rows: Rows<ItemRow> = {
  990000030: plain(990_000_030, 'Huy Hiệu Munra', 4, '105', 'Kỷ niệm người chơi của cổng Munra. Đổi lấy bạc ở tiệm tạp hóa.'),
  980000731: plain(980_000_731, 'Thư Cảm Ơn', 3, '105', 'Một lời cảm ơn viết tay.'),
};
