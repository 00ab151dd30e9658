import type { Rows } from './Tables';

/** The privilege cards by kind. */
export interface CardRow {
  id: number;
  name: string;
  /** Days. */
  time: number;
  /** What the card costs to renew, and the product that is bought. */
  activationprice: number;
  giftid: number;
  /** Each day's reward. */
  prize: string;
  des: string;
}

const card = (id: number, name: string, time: number, activationprice: number, prize: string, des: string): CardRow => ({ id, name, time, activationprice, giftid: 300 + id, prize, des });

export const rows: Rows<CardRow> = {
  1: card(1, 'Thẻ Bạc', 14, 10, '4*500|980000715*5', 'Tự động dung luyện trang bị, mỗi ngày nhận 500 KNB khóa.'),
  2: card(2, 'Thẻ Vàng', 14, 20, '4*1000|980000761*5', 'Nhặt vật phẩm toàn màn hình, tốc độ di chuyển tăng 10%.'),
  3: card(3, 'Thẻ Vương Giả', 30, 100, '5*500|980000930*5', 'Nhận mọi đặc quyền, kinh nghiệm tăng 50%.'),
};
