/*
 * Describes a line of four words and ten ranks from level 42. One sub bears the same key as the
 * line itself and carries the place and icon. Places count from 0, so the renamed piece at place 3
 * is the fourth word, Đới.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'TOUXIAN', level: 42,
  subs: {
    TOUXIAN: { name: 'Phẩm Hàm', place: 'grid', level: 42, icon: ['imperial-crown', 'violet'] },
    TOUXIANUPLEV: { name: 'Trang Bị Phẩm Hàm', level: 42 },
    TOUXIANTASK: { name: 'Nhiệm Vụ Phẩm Hàm', level: 42 },
  },
  words: 'Mão Ấn Hốt Đới',
  ranks: 'Cửu Phẩm, Bát Phẩm, Thất Phẩm, Lục Phẩm, Ngũ Phẩm, Tứ Phẩm, Tam Phẩm, Nhị Phẩm, Nhất Phẩm, Thượng Khanh',
  about: 'Đội lệch là mất chức.',
  materials: ['Quan Ấn Thạch', 'Sắc Phong Lệnh'], family: 7,
  // The first of its ribbons is also sold, under a name of its own.
  more: (place, rank) => (place === 3 && rank === 1 ? { name: 'Dải Ruy Băng Vàng' } : {}),
  setSkills: [{ magic1_1: 7_101_001, magic1_2: 7_102_001 }],
};
