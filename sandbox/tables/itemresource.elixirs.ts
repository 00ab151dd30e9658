import { rows as items } from './itemtype.elixirs';
import type { Rows } from './Tables';

/** Bosses keep them. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map((id) => [id, { id: Number(id), linktype: '2' }]));
