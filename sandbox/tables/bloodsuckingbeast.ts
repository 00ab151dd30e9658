import type { Rows } from './Tables';

/** The blood-drinking beast's steps. */
export const rows: Rows = Object.fromEntries([1, 2, 3].map((id) => [id, { id, blood: 500 * id, crit: 300 * id, frozen: 200 * id }]));
