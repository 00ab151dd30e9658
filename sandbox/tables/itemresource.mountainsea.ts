/*
 * Every item of this table gets the same two ways, shop and bosses.
 */
import { rows as items } from './itemtype.mountainsea';
import type { Rows } from './Tables';

const [shop, bosses] = ['1', '2'];

export const rows: Rows = Object.fromEntries(Object.keys(items).map((id) => [id, { id: Number(id), linktype: `${shop}|${bosses}` }]));
