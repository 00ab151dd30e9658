import type { gemTypes } from '#modules/forge/gems';
import { pageGemItem, smallGemItem } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof gemTypes>;
const LEVELS = 15;
const small = [['atk', 'Công Kích Thạch', 30], ['def', 'Phòng Ngự Thạch', 15], ['life', 'Sinh Mệnh Thạch', 300]] as const;
export const pageNames = ['Thái Dương', 'Thái Âm', 'Tinh Thần'];

/** Gems: 10000 x kind + level. Three of a level make the next. */
export const rows: Rows<Row> = Object.fromEntries([
  ...small.flatMap(([column, name, worth], i) => Array.from({ length: LEVELS }, (_, n): Row => ({ id: 10_000 * (101 + i) + n + 1, name, [column]: worth * (n + 1) * (n + 2) / 2, synthesis: 3 ** n, showid: smallGemItem(i, n + 1) }))),
  ...pageNames.map((name, i): Row => ({ id: 10_000 * (104 + i) + 1, name: `${name} Ngọc`, atk: 60 * (i + 1), def: 30 * (i + 1), life: 600 * (i + 1), synthesis: 1, showid: pageGemItem(i + 1) })),
].map((row) => [row.id, row]));
