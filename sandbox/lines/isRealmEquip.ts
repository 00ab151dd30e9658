import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1021: { first: P.ITEMPOSITION_REALMEQUIPB1, name: 'Luyện Khí', words: 'Uyển Mão Vòng Hài Nhẫn Quần Găng Đai Dây Phù Kiếm Bào', color: 4, rank: 1, about: 'Hít vào ba năm, thở ra một chiếc áo.', more: { param1: 800, realm: 1 }, skills: { magic1_1: 7102001 } },
  },
};
