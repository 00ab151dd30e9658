/*
 * Describes a found line of nine words from level 200, with three ranks whose codes are plainly 0,
 * 1 and 2.
 */
import { equipLines } from '#game/items/equipLines';
import type { GrowingLine } from '../gearLines';

export const line: GrowingLine = {
  fun: 'SHANHAIEQUIP',
  level: 200,
  isFound: true,
  words: 'Mão Giáp Uyển Đai Hài Trảo Nha Giác Châu',
  whose: equipLines.isShanHaiEquip.pages.names,
  ranks: 'Hoang, Sơn, Hải',
  codes: [0, 1, 2],
  about: 'Con vật còn sống, chỉ cho mượn thôi.',
  materials: ['Sơn Hải Tinh', 'Sơn Hải Huyết'], family: 2,
};
