import { EscortItem } from '#modules/westernheaven/rules';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What carriages bring: a box with something in it for growing. */
export const RESOURCE_BOX = 960_001_004;

/** What is used and won in arenas, on escorts and in the mine. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(RESOURCE_BOX, 'Rương Hàng Áp Tiêu', 3, '9101', 'Mở ra nhận vật liệu rèn luyện.'), sort: 2 },
  plain(EscortItem.token, 'Tiêu Kỳ', 3, '9102', 'Từ chuyến áp tiêu thứ hai trong ngày, mỗi chuyến cần một lá.'),
  plain(EscortItem.refresh, 'Lệnh Đổi Xe', 3, '9103', 'Đổi sang xe hàng khác trước khi lên đường.'),
  plain(EscortItem.card, 'Phúc Tiêu Phù', 5, '9104', 'Phần thưởng áp tiêu tăng thêm một nửa.'),
].map((row) => [row.id, row]));
