import { rows as skins } from './itemtype.skins';
import type { Rows } from './Tables';

/** Where to get what looks are raised with: from wolves and the dragon. */
export const rows: Rows = Object.fromEntries(Object.keys(skins).map((id) => [id, { id: Number(id), linktype: '500|501|2' }]));
