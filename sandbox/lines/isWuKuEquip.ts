import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1024: { first: P.ITEMPOSITION_WUKUSYSTEM_START, name: 'Trấn Khố', words: 'Đao Thương Kiếm Kích Phủ Việt', color: 5, rank: 5, about: 'Khóa kho có ba lớp, lớp nào cũng kêu.' },
  },
};
