import { numbers } from '#game/data/numbers';
import type { GrowingLine } from '../gearLines';

/** The plain places come first. */
const PLAIN = 18;
/** The skill of three pieces of a page, by their rank. */
export const littleBeastSkill = numbers.holyBeasts.other + 1;

export const line: GrowingLine = {
  fun: 'MINIKERUN', level: 50,
  words: 'Gối Lót Cúc Hạt Quả Trống Chuông Yếm Nơ Vòng Túi Mũ Lạc Giày Khuyên Dây Đai Kính Lông Mây Nắng Sao Hoa Bình',
  ranks: 'Tiểu Linh, Trung Linh, Đại Linh, Vương Linh, Hoàng Linh, Thánh Linh, Tiên Linh, Thần Linh, Tổ Linh, Mãn Linh',
  about: 'Dị thú bé rất ghét đeo nơ. Vẫn đeo.',
  materials: ['Tiểu Thú Tinh'], family: 2,
  more: (place, rank) => (place < PLAIN ? {} : { skill: '7103001', param1: rank }),
  setSkills: (rank, set) => (set % 2 ? { magic1_1: 1000 * littleBeastSkill + rank } : {}),
};
