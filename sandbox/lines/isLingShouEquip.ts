import { ItemPosition as P } from '#game/items/ItemPosition';
import type { SampleLine } from '../gearLines';

export const line: SampleLine = {
  pieces: [{ first: P.ITEMPOSITION_LINGSHOUEQUIPB, color: 5, name: 'Cửu Vĩ Linh Hồ', word: 'Linh Thú', about: 'Chín đuôi, mỗi đuôi một ý kiến.', more: { atk: 0, def: 0, life: 0 } }],
};
