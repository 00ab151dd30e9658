import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { lineType } from '../pieces';
import type { Rows } from './Tables';

const fox = lineType(P.ITEMPOSITION_LINGSHOUEQUIPB, 5);

/** Spirit beasts: up to eight effects each, and the skill that they show. */
export const rows: Rows = {
  [fox]: {
    id: fox, desc: 'Mỗi món Cảnh Giới @{[vàng]-#FFFF00||COLOR} trở lên tăng 800 HP.\nĐang có %1 món.', skillshow: '7120001',
    effecttype1: 2, effectvalueone1: 800, effectvaluetwo1: 1201, effecttype2: 50, effectvalueone2: A.PROPERTY_ATK_PER, effectvaluetwo2: 150,
  },
};
