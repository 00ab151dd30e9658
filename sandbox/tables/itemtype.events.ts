/*
 * Builds the four festival rows, keyed by id; sapling and flower ids are exported.
 */
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const usable = 2;
/**
 * These must differ from the ids written out below, 990000090 and 990000300, because a repeated id
 * would leave just the later row.
 */
export const [sapling, flower] = [990_000_091, 990_000_092];

/** What festivals take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(990000090, 'Phân Bón Tiên', 4, '9001', 'Bón cho cây tiên trong Bảo Khố Lễ Hội để cây mau lớn, hoặc trồng cây quý.'), sort: usable },
  plain(sapling, 'Cây Giống', 4, '9002', 'Trồng trong Lễ Hội Trồng Cây. Hạ yêu thú phá vườn là có.'),
  plain(990000300, 'Bản Đồ Cổ', 5, '9003', 'Chỉ chỗ đào kho báu trong Chợ Đêm.'),
  plain(flower, 'Hoa Theo Giờ', 4, '9004', 'Nở lúc 9, 16 và 20 giờ trong Bảo Khố Lễ Hội. Đổi lấy quà ở đó.'),
].map((row) => [row.id, row]));
