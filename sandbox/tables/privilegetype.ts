/*
 * Builds three card rows through one helper, which derives `giftid` from the id, so card 2 gets
 * 302. The keys are written by hand and must match the first argument of each call.
 */
import type { privilegeCards } from '#game/player/privilegeCards';
import type { RowFor, Rows } from './Tables';

export type CardRow = RowFor<typeof privilegeCards>;

const card = (id: number, time: number, activationprice: number, prize: string, des: string): CardRow => ({ id, time, activationprice, giftid: 300 + id, prize, des });

export const rows: Rows<CardRow> = {
  1: card(1, 14, 10, '4*200000', 'Tự động luyện hóa trang bị<br/>Kinh Nghiệm Đan được dùng ngay<br/>Nhặt vật phẩm toàn màn hình'),
  2: card(2, 14, 20, '4*500000', 'Bình EXP thêm 2 lần mỗi ngày<br/>Thêm 5 Treo Thưởng mỗi ngày<br/>Điểm danh bù miễn phí 2 lần'),
  3: card(3, 30, 100, '4*1000000', 'Bình EXP thêm 3 lần mỗi ngày<br/>Xong ngay 15 Lệnh Trừ Yêu<br/>Giới hạn Chiến Tích gấp đôi'),
};
