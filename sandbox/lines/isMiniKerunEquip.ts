import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1022: { first: P.ITEMPOSITION_MINIKERUN2_SPE1, name: 'Tiểu Linh', words: 'Chuông Yếm Nơ Vòng Túi Gối', color: 6, rank: 1, about: 'Dị thú bé rất ghét đeo nơ. Vẫn đeo.', more: { skill: '7103001', param1: 2 } },
  },
};
