import type { Rows } from './Tables';

/** EXP pearls for KNB: high grades of what one takes ten of in a day. */
export const rows: Rows = { 1: { id: 1, items: '960000017*5,980000761*10', price: 580 }, 2: { id: 2, items: '960000018*9,980000761*30,980000930*3', price: 1580 } };
