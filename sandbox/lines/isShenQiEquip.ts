/*
 * Describes a made line of twelve words in eighteen steps. Rank names and codes are both mapped
 * from one list of ranks and stars, so they keep the same order. The star sets the thousands and
 * the rank the end: rank 1 with one star is 4001, rank 6 with three stars is 6006.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { GrowingLine } from '../gearLines';

/** Six ranks of three stars: the colour tells the star. */
const all = [1, 2, 3, 4, 5, 6].flatMap((rank) => [1, 2, 3].map((star) => ({ rank, star })));
/** Closed until all gifts of the foreshow are taken. */
const openstring = '468';

export const line: GrowingLine = {
  fun: 'SHENQIEQUIPFORESHOW', level: 65, isMade: true,
  subs: {
    SHENQIEQUIPFORESHOW: { name: 'Thần Khởi', place: 'grid', level: 65, icon: ['sun-radiations', 'gold'] },
    SHENQIEQUIPMENT: { name: 'Trang Bị Thần Khởi', openstring }, SHENQIUPSTAR: { name: 'Tăng Sao Thần Khởi', openstring },
    SHENQIUPLEV: { name: 'Tăng Bậc Thần Khởi', openstring }, SHENQIFULING: { name: 'Thần Khởi Phụ Linh', openstring },
  },
  words: 'Mão Uyển Nhẫn Đai Hài Quần Găng Dây Phù Chuông Kiếm Bào',
  ranks: all.map(({ rank, star }) => `Thần ${rank} (${star} Sao)`).join(', '),
  codes: all.map(({ rank, star }) => 1000 * (3 + star) + rank),
  about: 'Chữ trên đó mỗi đêm trăng lại đổi.', materials: ['Thủy Tinh Phụ Linh', 'Đá Phụ Linh'], family: 9, special: [A.ROLE_PROPERTY_CRIT, 50],
};
