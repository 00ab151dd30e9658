import { rows as items } from './itemtype.fabao';
import type { Rows } from './Tables';

/** Where to get what treasures need: from wolves and the dragon. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map((id) => [id, { id: Number(id), linktype: '500|501|2' }]));
