/*
 * Describes a line of nine words and ten ranks, open from level 40 and without subs. Its special
 * pairs the frozen property with 30, and it names two materials.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'ICESNOWEQUIP', level: 40, words: 'Mão Bào Uyển Đai Hài Hoàn Châu Ấn Phiến',
  ranks: 'Sương Mai, Bạch Lộ, Hàn Phong, Lãnh Nguyệt, Ngưng Sương, Băng Tinh, Tuyết Phách, Huyền Băng, Cực Hàn, Vạn Niên',
  about: 'Tan một nửa rồi vẫn còn nguyên.',
  materials: ['Băng Tuyết Tinh', 'Tuyết Liên'], family: 5, special: [A.ROLE_PROPERTY_FROZEN, 30],
  numbers: { material: 980_006_903, set: 31_000 }, light: 'u_bxzb_tips',
};
