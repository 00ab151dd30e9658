/*
 * Every item in the food table gets ways 1 and 501.
 */
import { rows as food } from './itemtype.bodies';
import type { Rows } from './Tables';

export const rows: Rows = Object.fromEntries(Object.keys(food).map((id) => [id, { id: Number(id), linktype: '1|501' }]));
