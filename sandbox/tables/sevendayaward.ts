import type { giftRows } from '#modules/sevendayluxgift/gifts';
import { lookStone } from './skinunreal';
import type { RowFor, Rows } from './Tables';

const clothes = 401;

/** What each of the first seven days brings; the first thing stands on its card. */
export const rows: Rows<RowFor<typeof giftRows>> = Object.fromEntries([
  '980000761*5,980000715*20', `${lookStone(clothes)}*1,980000930*3`, '980000299*5,980000715*40', '950001004*1,980000761*10', `${lookStone(clothes)}*1,980000930*5`, '950001025*1,980000715*60',
  `${lookStone(clothes)}*1,980000930*10,5*188`,
].map((items, i) => [i + 1, { id: i + 1, showitem: items.split(',')[0], items }]));
