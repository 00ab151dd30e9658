/*
 * Derives one token row per privilege that has both a name and a needed item, so a new privilege
 * gets its token without an edit here.
 */
import { JuBaoDingConst } from '#modules/jubaoding/cauldrons';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';
import { rows as privileges } from './valdorprivilege';

/** Tokens of privileges, by the privilege that each brings. */
export const tokens = Object.values(privileges).flatMap(({ id, name, needitem }) => (name && needitem ? [{ id, name, item: needitem }] : []));

/**
 * Short names by privilege id. The cauldron entries are spread last and would replace a written
 * one with the same id.
 */
const short: Readonly<Record<number, string | undefined>> = {
  1011: 'KNB I', 1012: 'KNB II', 1013: 'KNB III', 1031: 'Chỉ Đâu Đến Đó', 1033: 'Thuấn Di', 4041: 'Thỏi Bạc', 4051: 'Tu Vi',
  3011: 'Nguyên Thần I', 3021: 'Nguyên Thần II', 3031: 'Nguyên Thần III', 4011: 'Thánh Thú I', 4021: 'Thánh Thú II', 4031: 'Thánh Thú III',
  ...Object.fromEntries(JuBaoDingConst.vltequan_doubleID.map((id, i) => [id, `Đỉnh ${i + 1} Gấp Đôi`])),
  ...Object.fromEntries(JuBaoDingConst.vltequan_forthID.map((id, i) => [id, `Đỉnh ${i + 1} Gấp Bốn`])),
};

/**
 * Falls back to the privilege's full name when it has no short one. Rows are keyed by item, so
 * privileges sharing an item would leave only the last.
 */
export const rows: Rows<ItemRow> = Object.fromEntries(tokens.map(({ id, name, item }) => [item, { ...plain(item, `Lệnh ${short[id] ?? name}`, 5, '9021', `Dùng một lần, giữ mãi: ${name}.`), sort: 2 }]));
