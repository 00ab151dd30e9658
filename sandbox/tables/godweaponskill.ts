import type { Rows } from './Tables';

/** Skills of the divine weapons; the third grows with the dragon. */
export const rows: Rows = Object.fromEntries([1, 2, 3].map((id) => [id, { id, skillid: '7102001' }]));
