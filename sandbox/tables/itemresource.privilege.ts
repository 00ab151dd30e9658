import { gmToken } from './itemtype.privilege';
import type { Rows } from './Tables';

/** Bosses drop it, and it comes with KNB for money. */
export const rows: Rows = { [gmToken]: { id: gmToken, linktype: '2|8' } };
