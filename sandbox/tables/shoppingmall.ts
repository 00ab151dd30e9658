import type { GoodsRow } from '#game/shop/UnrushInfo';
import type { Rows } from './Tables';

const list: readonly [id: number, itemid: number, num: number, costtype: number, price: number, limitbuy: number][] = [
  [19600000520, 960000052, 1, 1, 10, 0],
  [19600002990, 980000299, 1, 1, 50, 56],
  [19600000001, 960000010, 1, 1, 20, 0],
  [19600000002, 980000930, 1, 2, 30, 0],
  [19600000004, 960000700, 1, 1, 15, 0],
  [19600000003, 980000715, 5, 1, 25, 10],
];

export const rows: Rows<GoodsRow> = Object.fromEntries(list.map(([id, itemid, num, costtype, price, limitbuy]) => [id, { id, itemid, num, costtype, price, limitbuy }]));
