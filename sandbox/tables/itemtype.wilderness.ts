import { LORD_TOKEN } from '#modules/legendarylord/lords';
import { DRAGON_ITEM } from '#game/boss/temples';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/** What the bosses of the wilderness take. */
export const rows: Rows<ItemRow> = Object.fromEntries([
  plain(LORD_TOKEN, 'Lệnh Lãnh Chúa', 5, '105', 'Mở cửa điện của một Lãnh Chúa Truyền Kỳ, một lần.'),
  plain(DRAGON_ITEM, 'Long Châu', 5, '207', 'Rồng Nguyên Thần đánh rơi lúc ngủ. Đem trả thì phải đánh một trận.'),
].map((row) => [row.id, row]));
