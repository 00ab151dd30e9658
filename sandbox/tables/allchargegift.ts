import { numbers } from '#game/data/numbers';
import { treasureItems } from '../treasures';
import type { Rows } from './Tables';

const [gift, tag, card] = [1, 2, 3];
/** Those for a time, and those for good behind them. */
const cards = 980001071;
const gifts = [
  [10, `${cards}*1,980000715*60,980000761*10`, 'Trợ Lực Sơ Giao'], [20, `${cards + 1}*1,980000761*20,${treasureItems.lesson}*10`, 'Trợ Lực Tri Giao'],
  [100, `${cards + 2}*1,980000930*14,980000761*60,980000299*3`, 'Trợ Lực Thâm Giao'],
  [328, '146705000*1,980000930*50,980000761*150', 'Trợ Lực Kim Lan'], [648, '980000930*120,980000761*200,980000299*20', 'Trợ Lực Sinh Tử'],
] as const;
const tags = [['980000930*2,980000761*10', 'Lệnh Bài Kim Lan'], ['980000930*5,980000761*20', 'Lệnh Bài Sinh Tử']] as const;

/** The last costs no more than the card for life, which is the same. */
const forGood = [20, 50, 198].map((price, i) => ({ type: card, name: `Thẻ ${['Bạc', 'Vàng', 'Chí Tôn'][i]} Vĩnh Viễn`, items: `${cards + 3 + i}*1`, price }));

/** What sponsors buy, and what comes to them every day. */
export const rows: Rows = Object.fromEntries([
  ...gifts.map(([price, items, name]) => ({ type: gift, name, items, price })), ...tags.map(([items, name]) => ({ type: tag, name, items })), ...forGood,
].map((row, i) => [i + 1, { id: i + 1, ...row, ...('price' in row && { giftid: numbers.giftPacks.product + 20 + i }) }]));
