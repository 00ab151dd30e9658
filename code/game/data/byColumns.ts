type Row = Record<string, unknown>;

/**
 * The values of a column: as they are, one for all rows, what each adds to the one before, what these steps add to each other, or
 * the rows' own ids. Texts: each once, and which of them a row has; or how they begin and how they end. Where only some rows have a
 * column: how many lack it, how many have it, and so on, and the values of these.
 */
export type Column =
  | readonly unknown[] | { all: unknown; count: number } | { steps: readonly number[] } | { rises: readonly number[] } | { ids: 'number' | 'text' }
  | { known: readonly unknown[]; at: Column } | { begin: Column; end: Column } | { runs: readonly number[]; of: Column };

/** A table by columns: a third of what its rows take on the way. */
export interface TableByColumns {
  /** Rows that stand together. */
  groups: readonly { ids: Column; columns: Readonly<Record<string, Column>> }[];
}

export const isByColumns = (table: object): table is TableByColumns => Array.isArray((table as TableByColumns).groups);

export function rowsOf({ groups }: TableByColumns): Record<string, Row> {
  const rows: Record<string, Row> = {};
  for (const group of groups) {
    const ids = valuesOf(group.ids, []);
    const names = Object.keys(group.columns);
    const columns = names.map((name) => valuesOf(group.columns[name], ids));
    for (let i = 0; i < ids.length; i++) {
      const row: Row = {};
      for (let k = 0; k < names.length; k++) {
        const value = columns[k][i];
        if (value !== undefined) row[names[k]] = value;
      }
      rows[String(ids[i])] = row;
    }
  }
  return rows;
}

function valuesOf(column: Column, ids: readonly unknown[]): readonly unknown[] {
  if ('all' in column) return (ids.length ? ids : [0]).map(() => column.all);
  if ('ids' in column) return column.ids === 'text' ? ids.map(String) : ids;
  if ('runs' in column) return spread(column.runs, ids.length, (has) => valuesOf(column.of, ids.filter((_, i) => has[i])));
  if ('known' in column) return valuesOf(column.at, ids).map((place) => column.known[place as number]);
  if ('begin' in column) {
    const ends = valuesOf(column.end, ids);
    return valuesOf(column.begin, ids).map((begin, i) => `${begin as string}${ends[i] as string}`);
  }
  if ('steps' in column) return summedUp(column.steps);
  return 'rises' in column ? summedUp(summedUp(column.rises)) : column;
}

/** Each value at its row, nothing at the others. */
function spread(runs: readonly number[], length: number, valuesFor: (has: readonly boolean[]) => readonly unknown[]): unknown[] {
  const has: boolean[] = [];
  for (const [i, count] of runs.entries()) for (let left = Math.min(count, length - has.length); left > 0; left--) has.push(i % 2 === 1);
  const values = valuesFor(has);
  let next = 0;
  return has.map((one) => (one ? values[next++] : undefined));
}

function summedUp(steps: readonly number[]): number[] {
  let value = 0;
  return steps.map((step) => (value += step));
}
