/*
 * Describes a line of eight words and ten ranks, open from level 50 like its one sub. Its special
 * pairs the burn property with 30, and one material serves the whole line.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'FIREEQUIP', level: 50, subs: { FIREEQUIPLEVEL: { name: 'Nâng Cấp Liệt Hỏa', level: 50 } }, words: 'Mão Bào Uyển Đai Hài Hoàn Châu Ấn',
  ranks: 'Tàn Tro, Than Hồng, Lửa Trại, Hỏa Diệm, Xích Viêm, Liệt Diễm, Nham Tâm, Phượng Viêm, Thiên Hỏa, Thái Dương',
  about: 'Cất trong rương gỗ thì nhớ mua thêm rương.',
  materials: ['Liệt Hỏa Tinh'], family: 6, special: [A.ROLE_PROPERTY_BURN, 30],
  numbers: { material: 980_006_905, set: 32_000 }, light: 'u_liehuo_tips',
};
