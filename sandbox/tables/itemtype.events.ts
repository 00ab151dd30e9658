import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What festivals take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(990000090, 'Phân Bón Tiên', 4, '9001', 'Bón cho cây tiên trong Lễ Hội Trồng Cây để cây mau lớn.'),
  plain(990000091, 'Cây Giống', 4, '9002', 'Trồng trong Lễ Hội Trồng Cây. Hạ yêu thú phá vườn là có.'),
  plain(990000300, 'Bản Đồ Cổ', 5, '9003', 'Chỉ chỗ đào kho báu trong Hội Săn Báu.'),
].map((row) => [row.id, row]));
