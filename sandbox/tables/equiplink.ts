import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { saddleType } from './itemtype.saddles';

/** Where gear is found. */
export const rows = {
  1: { id: 1, title: 'Săn BOSS', des: 'Thủ lĩnh yêu thú giữ yên cương tốt nhất', link: String(Fun.FIGHTBOSS) },
  2: { id: 2, title: 'Tiên Phường', des: 'Nguyên liệu và trang bị', link: String(Fun.SHOP) },
  3: { id: 3, title: 'Thí Luyện', link: String(Fun.SHI_LIAN_DA_TING) },
  4: { id: 4, title: 'Mua Yên Da Trâu', des: 'Dùng KNB, có ngay', itemtype: saddleType(1, 0), price: 88, limit: 5 },
};
