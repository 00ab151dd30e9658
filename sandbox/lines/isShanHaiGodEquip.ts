/*
 * Describes a line of eight words and eight ranks that opens at level 210, while its three subs
 * follow in steps of 20 up to level 270. The index for the codes counts from 0, so they run from
 * 6000 to 6007. All four sets get equal skills.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { equipLines } from '#game/items/equipLines';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'SHANHAIGODEQUIP', level: 210,
  subs: {
    SHANHAIGODEQUIP2: { name: 'Thần Trang Khai Minh', level: 230 },
    SHANHAIGODEQUIP3: { name: 'Thần Trang Côn Bằng', level: 250 },
    SHANHAIGODEQUIP4: { name: 'Thần Trang Ứng Long', level: 270 },
  },
  words: 'Vũ Lân Trảo Mỏ Nhãn Tâm Cốt Hồn',
  whose: equipLines.isShanHaiGodEquip.pages.names,
  ranks: 'Sơ Sinh, Xuất Thế, Vọng Hải, Đăng Sơn, Thừa Phong, Đạp Vân, Tế Nhật, Khai Thiên',
  codes: Array.from({ length: 8 }, (_, rank) => 6000 + rank),
  about: 'Dưới nước là cá, lên trời là chim, trên người là giáp.', materials: ['Sơn Hải Thần Tinh'], family: 8,
  special: [A.ROLE_PROPERTY_SACRED, 30], setSkills: Array.from({ length: 4 }, () => ({ magic1_1: 7_101_001, showskill: 1 })),
};
