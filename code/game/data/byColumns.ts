type Row = Record<string, unknown>;

/** The values of a column: as they are, one for all rows, what each adds to the one before, what these steps add to each other, or the rows' own ids. */
export type Column = readonly unknown[] | { all: unknown; count: number } | { steps: readonly number[] } | { rises: readonly number[] } | { ids: 'number' | 'text' };

/** A table by columns: a third of what its rows take on the way. */
export interface TableByColumns {
  /** Rows that have the same columns. */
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
      for (let k = 0; k < names.length; k++) row[names[k]] = columns[k][i];
      rows[String(ids[i])] = row;
    }
  }
  return rows;
}

function valuesOf(column: Column, ids: readonly unknown[]): readonly unknown[] {
  if ('all' in column) return Array.from({ length: column.count }, () => column.all);
  if ('ids' in column) return column.ids === 'text' ? ids.map(String) : ids;
  if ('steps' in column) return summedUp(column.steps);
  return 'rises' in column ? summedUp(summedUp(column.rises)) : column;
}

function summedUp(steps: readonly number[]): number[] {
  let value = 0;
  return steps.map((step) => (value += step));
}
