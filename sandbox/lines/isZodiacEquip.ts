/*
 * Describes a made line of twelve words, six for each of its two names, in seven ranks with codes
 * from 4001 to 10007. The first set has two skills, the second one.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'ZODIACEQUIP', level: 50, isMade: true, subs: { ZODIACEQUIP_SYNTHESIS: { name: 'Nâng Cấp Hộ Thần', level: 50 } },
  words: 'Ấn Vuốt Nanh Da Đuôi Xương Ấn Vuốt Sừng Vảy Đuôi Châu',
  whose: ['Bạch Hổ', 'Thanh Long'],
  ranks: 'Cam, Vàng, Đỏ, Hồng, Thái, Đen, Hắc Kim',
  codes: [4001, 5002, 6003, 7004, 8005, 9006, 10_007],
  about: 'Năm Dần đeo thì hợp tuổi, năm khác đeo thì hợp mắt.', materials: ['Hộ Thần Tinh', 'Đá Chúc Phúc Hộ Thần'], family: 5,
  setSkills: [{ magic1_1: 7_104_001, magic1_2: 7_105_001 }, { magic1_1: 7_106_001 }],
};
