/*
 * Describes a made line of twelve words and ten ranks from level 80, which brings its own place
 * and icon in its facts.
 */
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'REINCARNATION',
  level: 80,
  facts: { place: 'grid', icon: ['yin-yang', 'steel'], celebrated: true },
  isMade: true,
  words: 'Mão Bào Uyển Đai Hài Nhẫn Bội Châu Kính Đăng Phù Ấn',
  ranks: 'Sơ Sinh, Tái Thế, Luân Hồi, Nghịch Mệnh, Vô Thường, Niết Bàn, Siêu Thoát, Bất Tử, Vĩnh Kiếp, Quy Nguyên',
  about: 'Kiếp trước để lại. Kiếp này mặc vẫn vừa.',
  materials: ['Luân Hồi Sa'], family: 5,
};
