/*
 * Turns name and description pairs into rows whose id and item both follow from the place in the
 * list.
 */
import { ItemConst as C } from '#game/items/ItemConst';
import type { powers } from '#modules/shanhaipower/powers';
import type { RowFor, Rows } from './Tables';

/**
 * The first entry gets id 1 and SHANHAIQIANGDAN itself, the fifth gets id 5 and the item four
 * above, so an entry put in between shifts all after it.
 */
const list: readonly [name: string, desc: string][] = [
  ['Thông Hành Sơn Lâm', 'Trong Sơn Hải chịu ít hơn 5% sát thương.'], ['Thông Hành Hải Vực', 'Chúa vùng Linh Giới rơi nhiều thêm một phần tư.'], ['Thông Hành Đại Hoang', 'Mỗi BOSS Linh Giới rơi thêm một phần quà.'],
  ['Thông Hành Cổ Đạo', 'Quà khiêu chiến Thần Tầng nhiều thêm một nửa.'], ['Thông Hành Thần Vực', 'Trong Sơn Hải đánh mạnh hơn 5%.'],
];

/** What the passes of the season grant. */
export const rows: Rows<RowFor<typeof powers>> = Object.fromEntries(list.map(([name, desc], i) => [i + 1, { id: i + 1, name, desc, item: C.SHANHAIQIANGDAN + i }]));
