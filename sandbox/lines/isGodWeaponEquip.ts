import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1003: { first: P.ITEMPOSITION_GODWEAPONEQUIP_START, name: 'Phục Hy', words: 'Cầm Kiếm Phủ Đỉnh Kính Thạch', color: 5, rank: 3, about: 'Dây thứ bảy đứt từ thời thượng cổ, đến nay vẫn chưa ai dám thay.', skills: { magic1_1: 7101001, magic1_2: 7102001 } },
  },
};
