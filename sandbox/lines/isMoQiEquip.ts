/*
 * Describes a line of eight words from level 80, whose ranks, codes and further fields by rank
 * come from one colourRanks call.
 */
import { colourRanks } from '../colourRanks';
import type { GrowingLine } from '../gearLines';

const { codes, names, of } = colourRanks(6);

export const line: GrowingLine = {
  fun: 'MOQIEQUIP',
  level: 80,
  words: 'Nhãn Giác Dực Trảo Giáp Đai Hoàn Châu',
  ranks: names,
  codes,
  about: 'Sờ vào thấy lạnh, bỏ ra thấy nhớ.',
  materials: ['Ma Khí Tinh'],
  family: 7,
  more: (_, rank) => of(rank),
};
