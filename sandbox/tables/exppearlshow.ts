import { expItems } from './itemtype.exp';
import type { Rows } from './Tables';

const best = expItems.at(-1)!.id;

/** EXP pearls for KNB. */
export const rows: Rows = { 1: { id: 1, items: `${best}*20,980000761*10`, price: 580 }, 2: { id: 2, items: `${best}*60,980000761*30,980000930*3`, price: 1580 } };
