import type { Rows } from './Tables';

export interface GoodsRow {
  id: number;
  /** Item type sold, and how many at a time. */
  itemid: number;
  num: number;
  /** 1 KNB, 2 bound KNB, 3 merit, 4 item 980000930, 6 tongbao. */
  costtype: number;
  price: number;
  /** 0: no limit. */
  limitbuy: number;
}

const list: readonly [id: number, itemid: number, num: number, costtype: number, price: number, limitbuy: number][] = [
  [19600000520, 980000520, 1, 1, 10, 0],
  [19600002990, 980000299, 1, 1, 50, 56],
  [19600000001, 960000010, 1, 1, 20, 0],
  [19600000002, 980000930, 1, 2, 30, 0],
  [19600000003, 980000715, 5, 1, 25, 10],
];

export const rows: Rows<GoodsRow> = Object.fromEntries(list.map(([id, itemid, num, costtype, price, limitbuy]) => [id, { id, itemid, num, costtype, price, limitbuy }]));
