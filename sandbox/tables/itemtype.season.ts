import { PASS_EXP } from '#modules/zhanling/pass';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** The first thing that the season's shop sells. */
export const seasonBox = 980_007_015;

export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(PASS_EXP, 'EXP Chiến Lệnh', 4, '105', 'Cộng thẳng vào bậc của Chiến Lệnh EXP.'),
  plain(seasonBox, 'Ngọc Sơn Hải', 6, '204', 'Ngọc nhặt nơi núi gặp biển. Dị thú nào cũng thích.'),
].map((row) => [row.id, row]));
