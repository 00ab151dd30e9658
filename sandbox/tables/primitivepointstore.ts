/*
 * Numbers the goods of a point shop from 1 by their place in the list.
 */
import type { weekGoods } from '#modules/vlxunbao/week';
import type { RowFor, Rows } from './Tables';

const list: readonly (readonly [item: string, point: number, limit?: number])[] = [
  ['980000715*20', 5], ['960000601*30', 5], ['980000761*5', 15, 20], ['980000930*1', 20, 20], ['950001007*1', 30, 10], ['950001027*1', 30, 10], ['950001047*1', 30, 10], ['970020131*1', 80, 5], ['970020360*1', 300, 2],
];

/**
 * Goods without a limit get no limit column at all; a limit of 0 would be dropped too.
 */
export const rows: Rows<RowFor<typeof weekGoods>> = Object.fromEntries(list.map(([item, point, limit], i) => [i + 1, { id: i + 1, item, point, ...(limit && { limit }) }]));
