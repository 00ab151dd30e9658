import { ItemPosition } from '#game/items/ItemPosition';
import type { suits } from '#game/items/suits';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { gearType } from './itemtype.gear';
import type { RowFor, Rows } from './Tables';

const names = ['Tân Thủ', 'Thanh Vân', 'Lạc Nhật', 'Huyền Thiết', 'Tử Dương', 'Băng Phách', 'Xích Viêm', 'Long Lân', 'Thiên Cương', 'Hỗn Độn'];

/** Suits of body gear: one for each family, from its first pieces. Four of them make a suit. */
export const rows: Rows<RowFor<typeof suits>> = Object.fromEntries(
  names.map((name, family) => {
    const pieces = Array.from({ length: 12 }, (_, place) => gearType(ItemPosition.ITEMPOSITION_WRISTBANDS + place, 5 * family + 1));
    return [family + 1, { id: family + 1, name, part: pieces.join('-'), attrb1_1: PropertyEnum.PROPERTY_LIFE, num1_1: 500 * (family + 1) }];
  }),
);
