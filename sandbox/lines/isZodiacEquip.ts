import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1006: { first: P.ITEMPOSITION_ZODIACEQUIP_TIGER_START, name: 'Dần Hổ', words: 'Ấn Trảo Nha Bì Vĩ Cốt', color: 5, rank: 2, about: 'Năm Dần đeo thì hợp tuổi, năm khác đeo thì hợp mắt.', skills: { magic1_1: 7104001, magic1_2: 7105001 } },
  },
};
