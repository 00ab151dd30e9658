/*
 * Makes one food item for each body.
 */
import { bodies } from '#modules/jinshenequip/bodies';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

const FIRST = 960_000_258;
/** What raises a body, counted from 0. */
export const bodyFood = (body: number): number => FIRST + body;

/**
 * Ids follow the order of bodies: the third gets 960000260, and inserting one earlier would shift
 * those after it.
 */
export const rows: Rows<ItemRow> = Object.fromEntries(bodies.map(({ name }, i) => plain(bodyFood(i), `${name} Tinh Phách`, 5, '209', `Dùng để nâng cấp ${name}.`)).map((row) => [row.id, row]));
