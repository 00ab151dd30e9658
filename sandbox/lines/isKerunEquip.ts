/*
 * Lists sets 169 and 170, which start at the same position and share six words and colour 4. The
 * second is told apart by rank 2 and raises param1 from 10 to 14.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { ListedLine } from '../gearLines';

export const line: ListedLine = {
  sets: {
    169: {
      first: P.ITEMPOSITION_RAREANIMALSEQUIPB,
      name: 'Sơ Linh',
      words: 'Lạc Yếm Giáp Trảo Linh Sừng',
      color: 4,
      about: 'Dị thú đeo thử, gãi ba cái rồi cũng quen.',
      more: { param1: 10 },
    },
    170: {
      first: P.ITEMPOSITION_RAREANIMALSEQUIPB,
      name: 'Thanh Linh',
      words: 'Lạc Yếm Giáp Trảo Linh Sừng',
      color: 4,
      rank: 2,
      about: 'Kêu leng keng, kẻ địch nghe thấy từ xa.',
      more: { param1: 14 },
    },
  },
};
