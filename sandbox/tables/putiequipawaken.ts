import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { putiAwakenings } from '#game/items/activationTables';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { RowFor, Rows } from './Tables';

/** The first material; each place and awakening has its own. */
export const bodhiMaterial = 980_005_101;
const thoughts = ['Ngồi yên mà thấy trời rộng', 'Đòn nặng rơi vào lòng nhẹ', 'Bước chân không để lại dấu', 'Choáng một lần, tỉnh cả đời', 'Rớt mạng vẫn giữ được bình tĩnh', 'Sáu lá Bồ Đề chung một gốc'];

/** The six awakenings of each bodhi place: 100 x place + number. */
export const rows: Rows<RowFor<typeof putiAwakenings>> = Object.fromEntries(
  Array.from({ length: 36 }, (_, i) => {
    const step = i % 6;
    const id = 100 * (P.ITEMPOSITION_PUTI_BEGIN + Math.floor(i / 6)) + step + 1;
    return [id, { id, needitem: bodhiMaterial + i, neednum: 1, attrtype: A.PROPERTY_ATK, attrvalue: 500 * (step + 1), attrtype2: A.PROPERTY_ATK_PER, attrvalue2: 100 + 25 * step, wakendesc: thoughts[step], skill: 7130 }];
  }),
);
