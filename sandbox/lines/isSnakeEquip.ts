import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'SNAKEEQUIP', level: 75, words: 'Lân Nha Mục Đởm Thoát Châu',
  ranks: 'Sơ Noãn, Ấu Xà, Thanh Lân, Bạch Lân, Kim Lân, Ngân Mục, Xích Mục, Hóa Mãng, Hóa Giao, Hóa Long', about: 'Lột ra một lần là thêm một tuổi.',
  materials: ['Linh Xà Tinh'], family: 0,
  numbers: { material: 980_006_913, set: 36_000 },
};
