/*
 * Joins two sorts of gems in one table: small ones with fifteen levels each, and page gems with a
 * single level.
 */
import type { gemTypes } from '#game/items/gemPlaces';
import { gemWorth, pageGemItem, pageGemWorth, pageNames, smallGemItem, smallGems } from './itemtype.forge';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof gemTypes>;
/**
 * Synthesis counts level-one gems, tripling with each level: 1, 3, 9, up to 4,782,969 at level 15.
 */
const LEVELS = 15;

/** Gems: 10000 x kind + level. Three of a level make the next. */
export const rows: Rows<Row> = Object.fromEntries([
  ...smallGems.flatMap(([, name], i) => Array.from({ length: LEVELS }, (_, n): Row => ({ id: 10_000 * (101 + i) + n + 1, name, ...gemWorth(i, n + 1), synthesis: 3 ** n, showid: smallGemItem(i, n + 1) }))),
  ...pageNames.map((name, i): Row => ({ id: 10_000 * (104 + i) + 1, name: `${name} Ngọc`, ...pageGemWorth(i + 1), synthesis: 1, showid: pageGemItem(i + 1) })),
].map((row) => [row.id, row]));
