import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'SHANHAIEQUIP', level: 200, isFound: true, words: 'Quan Giáp Uyển Đai Hài Trảo Nha Giác Châu', ranks: 'Hoang, Sơn, Hải', codes: [0, 1, 2], about: 'Con vật còn sống, chỉ cho mượn thôi.',
  materials: ['Sơn Hải Tinh', 'Sơn Hải Huyết'], family: 2,
};
