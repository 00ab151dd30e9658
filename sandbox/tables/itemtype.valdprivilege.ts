import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';
import { rows as privileges } from './valdorprivilege';

/** Tokens of privileges, by the privilege that each brings. */
export const tokens = Object.values(privileges).flatMap(({ id, name, needitem }) => (name && needitem ? [{ id, name, item: needitem }] : []));

export const rows: Rows<ItemRow> = Object.fromEntries(tokens.map(({ id, name, item }) => [item, { ...plain(item, `Lệnh Ưu Đãi ${id}`, 5, '9021', `Dùng một lần, giữ mãi: ${name}.`), sort: 2 }]));
