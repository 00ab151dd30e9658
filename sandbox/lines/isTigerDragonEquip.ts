/*
 * Describes a line of two sets of six pieces from level 65, which makes its own names.
 */
import { colourRanks } from '../colourRanks';
import type { GrowingLine } from '../gearLines';

const { codes, names, of } = colourRanks(6);
const SET = 6;
const setNames = ['Bạch Hổ', 'Thanh Long'];
const words = 'Trảo Giáp Đai Hoàn Châu Ấn';

export const line: GrowingLine = {
  fun: 'SHENQIEQUIP',
  level: 65,
  words,
  setNames,
  ranks: names,
  codes,
  about: 'Hổ gầm thì rồng thức, rồng thức thì hết ngủ.',
  materials: ['Hổ Long Tinh'],
  family: 5,
  // Place 7 falls in the second set at its second word, so its name begins with Thanh Long Giáp.
  more: (place, rank) => ({ ...of(rank), name: `${setNames[Math.floor(place / SET)]} ${words.split(' ')[place % SET]} ${names.split(', ')[rank - 1]}` }),
};
