import { beastItems } from '../beasts';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What god beasts are won, raised and taught with. */
export const rows: Rows<ItemRow> = {
  [beastItems.token]: plain(beastItems.token, 'Thần Thú Ấn', 5, '105', 'Dùng để kích hoạt Thần Thú.'),
  [beastItems.star]: plain(beastItems.star, 'Thần Thú Tinh', 5, '204', 'Dùng để tăng sao Thần Thú.'),
  [beastItems.skill]: plain(beastItems.skill, 'Thông Linh Quyển', 4, '105', 'Dùng để dạy kỹ năng cho Thần Thú.'),
};
