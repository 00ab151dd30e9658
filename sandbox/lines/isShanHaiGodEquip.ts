import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1018: { first: P.ITEMPOSITION_SHANHAI_GOD_ONEB, name: 'Côn Bằng', words: 'Vũ Lân Trảo Mỏ Nhãn Tâm Cốt Hồn', color: 6, rank: 3, about: 'Dưới nước là cá, lên trời là chim, trên người là giáp.', more: { attrtype: A.ROLE_PROPERTY_SACRED, attrnum: 900 }, skills: { magic1_1: 7101001, showskill: 1 } },
  },
};
