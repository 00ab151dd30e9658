import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1005: { first: P.ITEMPOSITION_THERIONEQUIPB, name: 'Tứ Tượng', words: 'Lân Trảo Vũ Giáp Giác Linh', color: 6, rank: 3, about: 'Còn nghe được tiếng thở rất khẽ của thánh thú.' },
  },
};
