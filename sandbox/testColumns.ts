/*
 * A second price, a fourth attribute: rows may have more of a kind than ours do, and another publisher's have. Which of these columns a screen reads in
 * vain, and how it stands when they are there.
 */

interface Column { kind: string; optional: boolean }
type Columns = Readonly<Record<string, Column>>;
type Rows = Readonly<Record<string, Record<string, unknown>>>;

const described = new Map<string, Columns>();
/** "exchange.needitem2" */
const asked = new Set<string>();
let lent: ReadonlySet<string> = new Set();
/** So many times the price. */
let times = 1;

/** `#game/data/table`, whose tables are known from then on. */
export const watchTables = <Whole extends { table: unknown }>(whole: Whole): Whole => ({
  ...whole,
  table(name: string, columns: Columns) {
    described.set(name, { ...described.get(name), ...columns });
    return (whole.table as (name: string, columns: Columns) => unknown)(name, columns);
  },
});

const [ITEM, LEAST] = [960_000_700, 3];
const isAmount = /num|count|value/i;
const isPrice = /^need|price/i;
/** The second of a kind and those behind it; what closes something shows nothing more. */
const isFurther = /^(?!unlock|condition)\w*\d$/;

/** Each another amount, so that two that changed places show. */
function valueOf(column: string, { kind }: Column, place: number): unknown {
  const amount = (LEAST + place) * (isPrice.test(column) ? times : 1);
  if (kind === 'text') return /item|award|pri[cz]e/i.test(column) ? `${ITEM}*${amount}` : column;
  return /item/i.test(column) && !isAmount.test(column) ? ITEM : amount;
}

/** From now on it is known which of them are read. */
export function noteColumns(tables: Readonly<Record<string, Rows>>): void {
  for (const [table, columns] of described) {
    const rows = Object.values(tables[table] ?? {});
    const missing = Object.entries(columns).filter(([column, { optional }]) => optional && isFurther.test(column));
    if (!rows.length || !missing.length) continue;
    const more = {};
    for (const [i, [column, about]] of missing.entries()) {
      const name = `${table}.${column}`;
      Object.defineProperty(more, column, { get: () => (asked.add(name), lent.has(name) ? valueOf(column, about, i) : undefined) });
    }
    for (const row of rows) {
      for (const [column] of missing) if (row[column] === undefined || row[column] === '') delete row[column];
      Object.setPrototypeOf(row, more);
    }
  }
}

/** Which of them have been read since it was asked last. */
export function columnsRead(): string[] {
  const found = [...asked];
  asked.clear();
  return found;
}

/** All rows have some of them meanwhile, with so many times the prices. */
export function withColumns<T>(names: readonly string[], run: () => T, asMany = 1): T {
  lent = new Set(names);
  times = asMany;
  try {
    return run();
  } finally {
    lent = new Set();
  }
}
