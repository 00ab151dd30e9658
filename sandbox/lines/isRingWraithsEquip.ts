import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1012: { first: P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, name: 'Giới Linh', words: 'Kim Mộc Thủy Hỏa Thổ Phong Lôi', color: 6, about: 'Trong nhẫn có người ở. Xin gõ nhẹ.', more: { param1: 500 } },
  },
};
