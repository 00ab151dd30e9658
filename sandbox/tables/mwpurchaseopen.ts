import { starItemOf } from '../treasures';
import type { Rows } from './Tables';

/** The treasure whose shards lie in the packs, until a day of the server. */
export const rows: Rows = Object.fromEntries([[7, 3], [14, 4], [21, 5], [0, 6]].map(([endday, treasure], i) => [i + 1, { id: i + 1, endday, itemtype: starItemOf(treasure) }]));
