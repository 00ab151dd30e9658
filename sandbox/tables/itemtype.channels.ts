/*
 * Makes two keepsake rows keyed by item id; the badge's text takes its silver amount from the
 * exported `badge`, so both show one number.
 */
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

export const badge = { item: 990_000_030, silver: 5000 };

/** What only the channels' gifts bring. */
export const rows: Rows<ItemRow> = {
  [badge.item]: { ...plain(badge.item, 'Huy Hiệu Munra', 4, '105', `Kỷ niệm người chơi của cổng Munra. Dùng để đổi lấy ${badge.silver.toLocaleString('vi-VN')} Thỏi Bạc.`), sort: 2 },
  980000731: plain(980_000_731, 'Thư Cảm Ơn', 3, '105', 'Một lời cảm ơn viết tay.'),
};
