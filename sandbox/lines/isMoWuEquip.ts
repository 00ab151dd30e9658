/*
 * Describes a line from level 70 that makes the name of each piece itself.
 */
import { colourRanks } from '../colourRanks';
import type { GrowingLine } from '../gearLines';

const { codes, names, of } = colourRanks(6);
const words = 'Thiên Địa Phong Lôi Thủy Hỏa Tâm';

export const line: GrowingLine = {
  fun: 'MOWUEQUIP', level: 70, words, ranks: names, codes, about: 'Nét cuối cùng luôn là nét khó nhất.', materials: [], family: 3, eats: 'any',
  // Places count from 0 and ranks from 1. The name comes after the spread, so it wins.
  more: (place, rank) => ({ ...of(rank), name: `Phù Văn ${words.split(' ')[place]} ${names.split(', ')[rank - 1]}` }),
};
