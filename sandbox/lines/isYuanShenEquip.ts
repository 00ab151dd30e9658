import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1011: { first: P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL1, name: 'Xuất Khiếu', words: 'Hồn Phách Ý Niệm Thần Thức', color: 5, rank: 3, about: 'Nhẹ đến nỗi phải ghi vào sổ mới nhớ là đang mang.', skills: { magic1_1: 7101001, magic2_1: 7102001 } },
  },
  pieces: [{
    first: P.ITEMPOSITION_YUANSHENEQUIP1_SPE, color: 7, name: 'Nguyên Thần Chân Thân', word: 'Chân Thân', about: 'Gặp chính mình ở ngã ba đường, nhớ chào trước.',
    more: { skill: 'Khi ra trận, hóa thành @{[Chân Thân]-#ff5da5||COLOR} trong 10 giây.' },
  }],
};
