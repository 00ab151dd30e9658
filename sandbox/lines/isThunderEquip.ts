/*
 * Describes a line of eight words and ten ranks, open from level 77 like its one sub. Its special
 * pairs the paralysis property with 30, and a single material serves it.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'THUNDEREQUIP', level: 77, subs: { THUNDEREQUIPLEVEL: { name: 'Nâng Cấp Lôi Đình', level: 77 } }, words: 'Mão Bào Uyển Đai Hài Hoàn Châu Ấn',
  ranks: 'Tĩnh Điện, Viễn Lôi, Giông Hạ, Tử Điện, Kinh Lôi, Cuồng Lôi, Thanh Lôi, Thiên Phạt, Cửu Tiêu, Vạn Lôi',
  about: 'Mặc ngoài trời mưa là tự chịu trách nhiệm.',
  materials: ['Lôi Đình Tinh'], family: 4, special: [A.ROLE_PROPERTY_PARALYSIS, 30],
  numbers: { material: 980_006_907, set: 33_000 }, light: 'u_ldzb_tips',
};
