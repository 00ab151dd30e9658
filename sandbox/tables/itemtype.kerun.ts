import { powerIn } from '../powerIn';
import { rareBeastItems, rareBeasts, shardOf } from '../rareBeasts';
import { type ItemRow, plain } from './itemtype';
import { rows as beastStars } from './rareanimalsstar';
import type { Rows } from './Tables';

/** What rare beasts are woken, raised and taught with. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(rareBeastItems.star, 'Thú Tinh Thạch', 4, '207', 'Dùng để tăng sao Dị Thú.'),
  plain(rareBeastItems.breaking, 'Đột Phá Đan', 5, '111', 'Dùng để Dị Thú đột phá sau mỗi 10 sao.'),
  plain(rareBeastItems.lesson, 'Thú Ngữ Quyển', 4, '105', 'Dùng để dạy kỹ năng cho Dị Thú.'),
  ...rareBeasts.map(({ id, name, color }) => ({ ...plain(shardOf(id), `Mảnh ${name}`, color, '206', `Gom đủ 10 mảnh để đánh thức ${name}.`), linktype: `8-${id}`, combateff: powerIn(beastStars[1000 * id + 1]) })),
].map((row) => [row.id, row]));
