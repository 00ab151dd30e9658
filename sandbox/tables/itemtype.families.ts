import { LANDS } from '#modules/uplevboss/lands';
import { BOTTLE, SHOVEL } from '#modules/valdboss/bottles';
import { plain } from './itemtype';
import type { Rows } from './Tables';
import type { ItemRow } from './itemtype';

/** What the families of bosses take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  { ...plain(950_000_005, 'Vé Thánh Địa', 4, '105', 'Mỗi vé thêm một lượt khiêu chiến BOSS Thánh Địa, mỗi ngày tối đa 6 vé.'), sort: 2 },
  ...LANDS.map(({ name, scroll }) => plain(scroll, `Bí Quyển ${name.replace('Thánh Địa ', '')}`, 5, '105', `Mở một Bảo Rương của ${name} khi nơi đó mở cửa. Chữ bên trong đổi mỗi lần đọc.`)),
  plain(BOTTLE, 'Bảo Bình', 5, '207', 'Người Valdor gửi lại tám cái, cái nào cũng dán nhầm nhãn. Mở một vòng Bảo Bình.'),
  plain(SHOVEL, 'Xẻng Gõ Bình', 3, '203', 'Gõ nhẹ thì bình mở. Gõ mạnh thì bình cũng mở.'),
].map((row) => [row.id, row]));
