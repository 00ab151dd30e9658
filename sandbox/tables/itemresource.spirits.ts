import { rows as cores } from './itemtype.spirits';
import type { Rows } from './Tables';

/** Cores fall from bosses. */
export const rows: Rows = Object.fromEntries(Object.keys(cores).map((id) => [id, { id: Number(id), linktype: '2|501' }]));
