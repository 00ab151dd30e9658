import { Game } from '#game/Game';
import { Followed } from './Followed';

/** What a column holds. `maybe` columns may be absent from a row. */
export interface Column<T> {
  kind: 'number' | 'text';
  optional: boolean;
  /** Never there at run time: carries the type. */
  readonly value?: T;
}

export const num: Column<number> = { kind: 'number', optional: false };
export const text: Column<string> = { kind: 'text', optional: false };
export const maybeNum: Column<number | undefined> = { kind: 'number', optional: true };
export const maybeText: Column<string | undefined> = { kind: 'text', optional: true };

type Columns = Record<string, Column<unknown>>;
type ValueOf<C> = C extends Column<infer T> ? T : never;
export type RowOf<T> = T extends Table<infer R> ? R : never;

/** A configuration table of the game, by row id. A missing row, or a table that has not been loaded, reads as nothing. */
export interface Table<Row> {
  readonly name: string;
  row(id: number | string): Row | undefined;
  /** All rows, in ascending order of their ids. */
  rows(): readonly Row[];
  /** Ids in ascending order. */
  ids(): readonly number[];
}

/** Rows that stand in the code, where others have theirs in a table. */
export function fixedRows<Row extends { id: number }>(all: readonly Row[]): Table<Row> {
  const byId = new Map(all.map((row) => [row.id, row]));
  return { name: '', row: (id) => byId.get(Number(id)), rows: () => all, ids: () => [...byId.keys()] };
}

/** The part of a table from a number on: what stands below is something else. */
export function rowsFrom<Row extends { id: number }>(first: number, whole: Table<Row>): Table<Row> {
  let known: { all: readonly Row[]; own: readonly Row[] } | undefined;
  return {
    name: whole.name,
    row: (id) => (Number(id) >= first ? whole.row(id) : undefined),
    rows() {
      const all = whole.rows();
      if (known?.all !== all) known = { all, own: all.filter(({ id }) => id >= first) };
      return known.own;
    },
    ids: () => whole.ids().filter((id) => id >= first),
  };
}

type RawRow = Record<string, unknown>;
type RawTable = Record<string, RawRow>;

/** By the name of each described table: makes it fit its description, where it has loaded since the last reading. */
const checks = new Map<string, () => void>();
/** The role may come before the tables: totals that have missed one work themselves out again. */
const missed = new Followed();

/**
 * Describes a configuration table: which columns the game reads, and of which kind. It stands beside the table's first
 * reader, and others import it from there.
 *
 *     export const levels = table('levupexp', { id: num, exp: num, atk: maybeNum });
 *     levels.row(80)?.exp
 *
 * Rows are checked once, when the table is first read. What is missing or of a wrong kind is told in the console with
 * table, row and column, and reads as 0 or as an empty text from then on, so that one bad cell costs no feature. What fits
 * one description may not fit another one, so there is no second one.
 */
export function table<C extends Columns>(name: string, columns: C): Table<{ readonly [K in keyof C]: ValueOf<C[K]> }> {
  if (checks.has(name)) throw new Error(`The table ${name} has a description already: import that, and add the columns that it lacks.`);
  type Row = { readonly [K in keyof C]: ValueOf<C[K]> };
  let loaded: RawTable | undefined;
  let order: number[] | undefined;
  let sorted: Row[] | undefined;

  const current = (): RawTable | undefined => {
    const now = (Game as unknown as { jsons?: Record<string, RawTable> }).jsons?.[name];
    if (now !== loaded) {
      loaded = now;
      order = undefined;
      sorted = undefined;
      if (now) mend(name, now, columns);
    }
    if (!now) missed.read(name);
    return now;
  };
  const made: Table<Row> = {
    name,
    row: (id) => current()?.[id] as Row | undefined,
    ids() {
      const rows = current();
      return (order ??= Object.keys(rows ?? {}).map(Number).sort((a, b) => a - b));
    },
    rows() {
      const rows = current();
      return (sorted ??= made.ids().map((id) => rows![id] as Row));
    },
  };
  checks.set(name, current);
  return made;
}

/** To be called when tables have loaded. */
export function tablesArrived(): void {
  missed.allChanged();
}

/** Tells at once of every fault in the tables that the running scripts read. */
export function checkTables(): void {
  for (const check of checks.values()) check();
  tablesArrived();
}

const MOST_TOLD = 20;

function mend(name: string, rows: RawTable, columns: Columns): void {
  let faults = 0;
  const tell = (id: string, column: string, what: string) => {
    faults += 1;
    if (faults <= MOST_TOLD) console.warn(`table ${name}, row ${id}, column ${column}: ${what}`);
  };
  const wanted = Object.entries(columns);
  const names = Object.keys(columns);
  const isNumber = names.map((column) => columns[column].kind === 'number');
  const isOptional = names.map((column) => columns[column].optional);
  /** Nearly all rows are: a login reads a million cells. Some tables write a text that is not there as an empty one. */
  const isSound = (row: RawRow): boolean => {
    for (let i = 0; i < names.length; i++) {
      const value = row[names[i]];
      if (value === '' && isOptional[i]) row[names[i]] = undefined;
      else if (value === undefined ? !isOptional[i] : isNumber[i] ? typeof value !== 'number' : typeof value !== 'string') return false;
    }
    return true;
  };
  for (const id of Object.keys(rows)) {
    const row = rows[id];
    if (typeof row !== 'object' || row === null) {
      tell(id, '-', `is no row but ${JSON.stringify(row)}`);
      delete rows[id];
      continue;
    }
    if (isSound(row)) continue;
    for (const [column, { kind, optional }] of wanted) {
      const value = row[column];
      if (optional && (value === null || value === '')) row[column] = undefined;
      else if (value === undefined || value === null) {
        if (optional) continue;
        // Some tables tell it by their keys alone.
        if (column === 'id' && kind === 'number') {
          row.id = Number(id);
          continue;
        }
        tell(id, column, 'is missing');
        row[column] = kind === 'number' ? 0 : '';
      } else if (kind === 'number' && typeof value !== 'number') {
        // Many tables write numbers as texts; that is no fault either.
        const number = typeof value === 'string' && value.trim() ? Number(value) : NaN;
        if (Number.isNaN(number)) tell(id, column, `holds ${JSON.stringify(value)} where a number is expected`);
        row[column] = number || 0;
      } else if (kind === 'text' && typeof value !== 'string') {
        // A text of digits alone is often written as a number, and one that is not there as 0; that is no fault.
        if (typeof value !== 'number') tell(id, column, `holds ${JSON.stringify(value)} where a text is expected`);
        row[column] = value === 0 && optional ? undefined : typeof value === 'object' ? '' : String(value);
      }
    }
  }
  if (faults > MOST_TOLD) console.warn(`table ${name}: ${faults - MOST_TOLD} more faults of this kind`);
}
