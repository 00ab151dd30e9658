/*
 * Folds tables of rows into columns to make their JSON shorter. Rows are grouped by the names of
 * their columns, and each column is then written in the shortest of several forms. A table stays
 * as it is if that comes out no longer, so an empty one is left alone.
 */
import type { Column, TableByColumns } from '#game/data/byColumns';
import type { Rows } from './Tables';

/** Tables as they travel: by columns where that is shorter. */
export const byColumns = (tables: Record<string, Rows>): Record<string, Rows | TableByColumns> =>
  Object.fromEntries(Object.entries(tables).map(([name, rows]) => [name, folded(rows)]));

function folded(rows: Rows): Rows | TableByColumns {
  // Rows of the same columns lie together.
  const shapes = new Map<string, [string, object][]>();
  for (const entry of Object.entries(rows)) {
    // One row that is an array leaves the whole table unfolded, since it has no named columns.
    if (Array.isArray(entry[1])) return rows;
    const shape = columnsOf(entry[1]).join();
    // `push` returns the new length, which is never 0 here, so `set` runs just for a shape not met
    // before.
    if (!shapes.get(shape)?.push(entry)) shapes.set(shape, [entry]);
  }
  const groups = [...shapes.values()].map((entries) => {
    // A key becomes a number only if it reads back the same: '12' does, '012' stays text.
    const ids = entries.map(([id]) => (String(Number(id)) === id ? Number(id) : id));
    const columns = columnsOf(entries[0][1]).map((name): [string, Column] => [name, shortest(entries.map(([, row]) => (row as Record<string, unknown>)[name]), ids)]);
    return { ids: shortest(ids), columns: Object.fromEntries(columns) };
  });
  const packed = { groups };
  return JSON.stringify(packed).length < JSON.stringify(rows).length ? packed : rows;
}

/** What is left out does not travel. */
const columnsOf = (row: object): string[] => Object.entries(row).flatMap(([name, value]) => (value === undefined ? [] : [name])).sort();

function shortest(values: unknown[], ids?: readonly unknown[]): Column {
  if (ids && values.every((value, i) => value === ids[i])) return { ids: 'number' };
  if (ids && values.every((value, i) => value === String(ids[i]))) return { ids: 'text' };
  // Objects are left out, as `===` would compare identity and not content.
  if (typeof values[0] !== 'object' && values.every((value) => value === values[0])) return { all: values[0], count: values.length };
  if (!values.every(Number.isSafeInteger)) return values;
  const steps = stepsOf(values as number[]);
  // For [1, 2, 3, 5] the steps are [1, 1, 1, 2] and the rises [1, 0, 0, 1]. On a tie `indexOf`
  // takes the earlier, plainer way.
  const ways: Column[] = [values, { steps }, { rises: stepsOf(steps) }];
  const lengths = ways.map((way) => JSON.stringify(way).length);
  return ways[lengths.indexOf(Math.min(...lengths))];
}

/**
 * The first value counts from 0, so a running sum gives all of them back.
 */
const stepsOf = (values: readonly number[]): number[] => values.map((value, i) => value - (i ? values[i - 1] : 0));
