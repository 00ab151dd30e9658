import { rows as body } from './itemtype.gear';
import { rows as lines } from './itemtype.lines';
import { rows as pills } from './itemtype.pills';
import type { Rows } from './Tables';

const from = (rows: Rows, linktype: string): Rows => Object.fromEntries(Object.keys(rows).map((id) => [id, { id: Number(id), linktype }]));

/** Where to get gear and pills. */
export const rows: Rows = { ...from(body, '902|903'), ...from(lines, '902|901'), ...from(pills, '901') };
