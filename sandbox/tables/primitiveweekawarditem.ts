/*
 * Turns pairs of draw count and item string into rows keyed from 1; the pairs stand in rising
 * order of draws.
 */
import type { weekAwards } from '#modules/vlxunbao/week';
import type { RowFor, Rows } from './Tables';

const list: readonly (readonly [draws: number, item: string])[] = [[10, '980000761*5'], [30, '980000930*2'], [60, '980000930*5'], [100, '970020131*1'], [200, '970020360*1'], [500, '970020460*1']];

export const rows: Rows<RowFor<typeof weekAwards>> = Object.fromEntries(list.map(([num, item], i) => [i + 1, { id: i + 1, num, item }]));
