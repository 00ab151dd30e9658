import { numbers } from '#game/data/numbers';
import { SWEEP_TICKET } from '#modules/singlecross/rules';
import { EscortItem } from '#modules/westernheaven/rules';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What carriages bring: a box with something in it for growing. */
export const RESOURCE_BOX = 960_001_004;
/** What each battle of three against three brings. */
export const BATTLE_BOX = 980_000_760;
export const SWORD_JADE = 980_005_251;
/** Another fight, one against one. */
export const DUEL_TICKET = numbers.arenas.item + 1;

/** What is used and won in arenas, on escorts and in the mine. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(RESOURCE_BOX, 'Rương Hàng Áp Tiêu', 3, '', 'Mở ra nhận nguyên liệu rèn đồ.'), sort: 2 },
  plain(EscortItem.token, 'Tiêu Kỳ', 3, '', 'Từ chuyến áp tiêu thứ hai trong ngày, mỗi chuyến cần một lá.'),
  plain(EscortItem.refresh, 'Lệnh Đổi Việc', 3, '', 'Đổi sang xe hàng khác trước khi lên đường, hay sang việc khác ở chỗ Sứ Giả Treo Thưởng.'),
  plain(EscortItem.card, 'Phúc Tiêu Phù', 5, '', 'Phần thưởng áp tiêu tăng thêm một nửa.'),
  plain(DUEL_TICKET, 'Thiệp Thách Đấu', 4, '', 'Hết lượt trong ngày, mỗi tấm đổi thêm một trận đơn đấu.'),
  plain(SWEEP_TICKET, 'Lệnh Bất Chiến', 5, '', 'Thắng một trận đơn đấu mà không cần rút kiếm.'),
  { ...plain(BATTLE_BOX, 'Rương Luận Kiếm', 4, '', 'Mở ra nhận Cường Hóa Thạch và Quân Công.'), sort: 2 },
  { ...plain(SWORD_JADE, 'Kiếm Ý Ngọc', 6, '', 'Kết tinh từ những trận đấu hay. Dùng để tăng 500 Tu Vi.'), sort: 2 },
].map((row) => [row.id, row]));
