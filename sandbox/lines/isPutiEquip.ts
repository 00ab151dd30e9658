import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1023: { first: P.ITEMPOSITION_PUTI_BEGIN, name: 'Bồ Đề', words: 'Diệp Căn Hoa Quả Chi Hạt', color: 6, rank: 2, about: 'Ngồi dưới gốc cây đủ lâu thì cây tặng cho.', more: { attrtype: A.ROLE_PROPERTY_PARRY, attrnum: 350 }, skills: { magic1_1: 7102001 } },
  },
};
