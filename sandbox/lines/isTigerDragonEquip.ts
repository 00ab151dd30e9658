import { colourRanks } from '../colourRanks';
import type { GrowingLine } from '../gearLines';

const { codes, names, of } = colourRanks(6);
const SET = 6;

export const line: GrowingLine = {
  fun: 'SHENQIEQUIP', level: 65, words: 'Trảo Giáp Đai Hoàn Châu Ấn', ranks: names, codes, about: 'Hổ gầm thì rồng thức, rồng thức thì hết ngủ.', materials: ['Hổ Long Tinh'], family: 5,
  more: (place, rank) => ({ ...of(rank), name: `${place < SET ? 'Bạch Hổ' : 'Thanh Long'} ${'Trảo Giáp Đai Hoàn Châu Ấn'.split(' ')[place % SET]} ${names.split(', ')[rank - 1]}` }),
};
