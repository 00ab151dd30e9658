import { tokens } from './itemtype.valdprivilege';
import type { Rows } from './Tables';

/** Bosses drop them. */
export const rows: Rows = Object.fromEntries(tokens.map(({ item }) => [item, { id: item, linktype: '2' }]));
