import { rows as items } from './itemtype.families';
import type { Rows } from './Tables';

/** Tickets and shovels are sold, the rest lies with bosses. */
const sold = new Set([950_000_005, 960_000_908]);

export const rows: Rows = Object.fromEntries(Object.keys(items).map(Number).map((id) => [id, { id, linktype: sold.has(id) ? '1' : '2' }]));
