/*
 * Turns a list of item, count and rate into rows keyed from 1 by list position, so a line put in
 * the middle renumbers those after it.
 */
import type { weekPrizes } from '#modules/vlxunbao/week';
import type { RowFor, Rows } from './Tables';

const list: readonly (readonly [item: number, num: number, rate: string])[] = [
  [980000715, 20, '22'], [960000601, 30, '20'], [950001006, 1, '11'], [950001026, 1, '11'], [950001046, 1, '11'], [980000761, 5, '12'], [980000930, 1, '8'], [95001007, 1, '3'], [970020131, 1, '1.5'], [970020360, 1, '0.5'],
];

export const rows: Rows<RowFor<typeof weekPrizes>> = Object.fromEntries(list.map(([item, num, rate], i) => [i + 1, { id: i + 1, item, num, rate }]));
