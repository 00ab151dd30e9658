/*
 * Turns tables of rows into columns and keeps that form only if its JSON is shorter. Each column
 * is then written in the shortest of several ways, some of which nest further columns. Rows that
 * are arrays, and empty tables, stay as they are.
 */
import { isByColumns, type Column, type TableByColumns } from '#game/data/byColumns';
import type { Rows } from './tables/Tables';

/** Tables as they travel: by columns where that is shorter, those with the same columns side by side, where they pack best. */
export function byColumns(tables: Record<string, Rows>): Record<string, Rows | TableByColumns> {
  const all = Object.entries(tables).map(([name, rows]) => {
    const table = folded(rows);
    return { name, table, columns: isByColumns(table) ? Object.keys(table.groups[0].columns).join() : '' };
  });
  return Object.fromEntries(all.sort((a, b) => Number(a.columns > b.columns) - Number(a.columns < b.columns)).map(({ name, table }) => [name, table]));
}

function folded(rows: Rows): Rows | TableByColumns {
  const entries = Object.entries(rows) as [string, Record<string, unknown>][];
  if (!entries.length || entries.some(([, row]) => Array.isArray(row))) return rows;
  // Only ids that survive the way to a number and back become numbers: "7" turns into 7, "007"
  // stays text.
  const ids = entries.map(([id]) => (String(Number(id)) === id ? Number(id) : id));
  // Sorted, so that tables with the same columns get the same key in `byColumns`, whatever order
  // their rows name them in.
  const names = [...new Set(entries.flatMap(([, row]) => Object.keys(row)))].sort();
  const columns = names.flatMap((name): [string, Column][] => {
    // What is left out does not travel.
    const has = entries.map(([, row]) => row[name] !== undefined);
    const values = entries.flatMap(([, row], i) => (has[i] ? [row[name]] : []));
    if (!values.length) return [];
    // The ids are thinned out like the values, so that both still match by index.
    const column = shortest(values, ids.filter((_, i) => has[i]));
    return [[name, values.length === ids.length ? column : { runs: runsOf(has), of: column }]];
  });
  const packed = { groups: [{ ids: shortest(ids), columns: Object.fromEntries(columns) }] };
  return JSON.stringify(packed).length < JSON.stringify(rows).length ? packed : rows;
}

/** How many rows lack a column, how many then have it, and so on. */
function runsOf(has: readonly boolean[]): number[] {
  // The first run counts rows without the value, so it is 0 where the first row has one: yes, yes,
  // no gives [0, 2, 1].
  const runs = [0];
  for (const one of has) {
    if (one !== (runs.length % 2 === 0)) runs.push(0);
    runs[runs.length - 1] += 1;
  }
  return runs;
}

function shortest(values: unknown[], ids?: readonly unknown[]): Column {
  if (ids && values.every((value, i) => value === ids[i])) return { ids: 'number' };
  if (ids && values.every((value, i) => value === String(ids[i]))) return { ids: 'text' };
  if (typeof values[0] !== 'object' && values.every((value) => value === values[0])) return { all: values[0], count: values.length };
  const ways: Column[] = [values];
  if (values.every(Number.isSafeInteger)) {
    const steps = stepsOf(values as number[]);
    ways.push({ steps }, { rises: stepsOf(steps) });
  } else if (ids && values.every((value) => typeof value === 'string')) {
    // Splits after the first word and its space, "ab cd" into "ab " and "cd". The pattern also
    // matches empty text, so there is a match for every value.
    const begins = values.map((text) => /^\S*\s?/.exec(text)![0]);
    ways.push(once(values), { begin: once(begins), end: once(values.map((text, i) => text.slice(begins[i].length))) });
  }
  const lengths = ways.map((way) => JSON.stringify(way).length);
  // On a tie the earliest way wins, so plain values go before any packing.
  return ways[lengths.indexOf(Math.min(...lengths))];
}

/** Each text once, and where it stands. */
function once(texts: readonly string[]): Column {
  const known = [...new Set(texts)];
  const places = new Map(known.map((text, i) => [text, i]));
  return { known, at: shortest(texts.map((text) => places.get(text))) };
}

/**
 * The first value stands whole, the rest as differences: [5, 7, 9] gives [5, 2, 2], and a second
 * pass, as for `rises`, [5, -3, 0].
 */
const stepsOf = (values: readonly number[]): number[] => values.map((value, i) => value - (i ? values[i - 1] : 0));
