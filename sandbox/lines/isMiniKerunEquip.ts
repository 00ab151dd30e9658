import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

/** Of higher ranks, for pens of the guild. */
const grown = Object.fromEntries(['Trung Linh', 'Đại Linh', 'Vương Linh'].map((name, i) => [
  1032 + i, { first: P.ITEMPOSITION_MINIKERUN2_SPE1, name, words: 'Chuông Yếm Nơ Vòng Túi Gối', color: 6, rank: 2 + i, about: 'Lớn rồi mà vẫn đòi bế.' },
]));

export const line: SampleLine = {
  sets: {
    ...grown,
    1022: { first: P.ITEMPOSITION_MINIKERUN2_SPE1, name: 'Tiểu Linh', words: 'Chuông Yếm Nơ Vòng Túi Gối', color: 6, rank: 1, about: 'Dị thú bé rất ghét đeo nơ. Vẫn đeo.', more: { skill: '7103001', param1: 2 } },
  },
};
