import { ItemConst as C } from '#game/items/ItemConst';
import type { powers } from '#modules/shanhaipower/powers';
import type { RowFor, Rows } from './Tables';

const list: readonly [name: string, desc: string][] = [
  ['Thông Hành Sơn Lâm', 'Yêu thú trong núi không đánh trước.'], ['Thông Hành Hải Vực', 'Bơi qua biển không tốn thể lực.'], ['Thông Hành Đại Hoang', 'BOSS khu vực rơi thêm một phần quà.'],
  ['Thông Hành Cổ Đạo', 'Hồi sinh ngay tại chỗ, mỗi ngày ba lần.'], ['Thông Hành Thần Vực', 'Lực chiến Sơn Hải tăng thêm 5%.'],
];

/** What the passes of the season grant. */
export const rows: Rows<RowFor<typeof powers>> = Object.fromEntries(list.map(([name, desc], i) => [i + 1, { id: i + 1, name, desc, item: C.SHANHAIQIANGDAN + i }]));
