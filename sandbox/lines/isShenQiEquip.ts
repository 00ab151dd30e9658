import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1004: { first: P.ITEMPOSITION_GODREVELATIONEOUIPB, name: 'Thiên Khải', words: 'Quan Uyển Nhẫn Đai Hài Quần', color: 6, rank: 11, about: 'Chữ trên đó mỗi đêm trăng lại đổi.', more: { attrtype: A.ROLE_PROPERTY_CRIT, attrnum: 250 } },
  },
};
