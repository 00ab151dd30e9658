/*
 * Describes a line of twelve words from level 75, with ranks and codes out of colourRanks. The
 * number for its way is exported as well, so that other modules can use the same one.
 */
import { numbers } from '#game/data/numbers';
import { colourRanks } from '../colourRanks';
import type { GrowingLine } from '../gearLines';

const { codes, names, of } = colourRanks(6, 5);

/** The way to the demon lord's divination. */
export const divinationWay = numbers.runes.other;

export const line: GrowingLine = {
  fun: 'MOZUNEQUIP',
  level: 75,
  words: 'Đao Khôi Giáp Đai Hài Hoàn Châu Ấn Giác Dực Trảo Tâm',
  ranks: names,
  codes,
  about: 'Chủ cũ vẫn hỏi thăm, xin đừng trả lời.',
  materials: ['Ma Tôn Tinh', 'Nguyệt Linh Thạch'],
  family: 6,
  way: divinationWay, more: (_, rank) => of(rank),
};
