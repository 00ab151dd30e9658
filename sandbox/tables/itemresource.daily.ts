import { rows as tickets } from './itemtype.daily';
import type { Rows } from './Tables';

/** The chests of the day's activities hold them. */
export const rows: Rows = Object.fromEntries(Object.keys(tickets).map(Number).map((id) => [id, { id, linktype: '10' }]));
