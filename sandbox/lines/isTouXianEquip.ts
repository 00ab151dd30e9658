import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  sets: {
    1020: { first: P.ITEMPOSITION_TOUXIANEQUIP_START, name: 'Thượng Khanh', words: 'Mão Đới Hốt Ấn', color: 5, rank: 2, about: 'Đội lệch là mất chức.', skills: { magic1_1: 7101001, magic1_2: 7102001 } },
  },
};
