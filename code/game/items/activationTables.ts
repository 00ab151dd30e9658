import { listOf } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { maybeNum, maybeText, num, type RowOf, table, type Table } from '#game/data/table';

/** Privileges; from id 2000 on the awakening of body gear: 10 x type + level. */
export const privileges = table('valdorprivilege', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  equipposition: maybeNum,
  attrtype: maybeNum,
  attrvalue: maybeNum,
  attrtype2: maybeNum,
  attrvalue2: maybeNum,
  /** Share of the piece's base value, in 1/10000. */
  param1: maybeNum,
  // What the list of privileges shows: a text, a grade, the better one that replaces it, and its place in the list.
  name: maybeText,
  level: maybeNum,
  show: maybeNum,
  rank: maybeNum,
  /** Days of the server's life on which it is offered: "1-7". */
  openvalue: maybeText,
});

type Level = RowOf<typeof privileges>;

/** The kind of a place on the body, by which its awakening is told. */
export function kindAt(position: number): number {
  for (const { id, equipposition } of activationMaterials().values()) if (equipposition === position) return Math.floor(id / 10);
  return 0;
}

/** The levels of a place's awakening so far; each adds to those before it. */
export const levelsUpTo = (kind: number, level: number): Level[] => listOf(level, (i) => privileges.row(10 * kind + i + 1)).filter((row) => row !== undefined);
export const sumOf = (levels: readonly Level[], column: 'attrvalue2' | 'param1'): number => levels.reduce((sum, row) => sum + (row[column] ?? 0), 0);

/** What they give together, with a piece in the place whose main attribute is worth so much. */
export function awakeningGains(levels: readonly Level[], base: number): Gain[] {
  const own = sumOf(levels, 'attrvalue2') + Math.floor((base * sumOf(levels, 'param1')) / 10_000);
  return [[levels.at(-1)?.attrtype2 ?? 0, own], ...levels.map(({ attrtype = 0, attrvalue = 0 }): Gain => [attrtype, attrvalue])];
}

/** The awakening of realm gear, by position. */
export const realmAwakenings = table('realmequipawaken', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  addbaseper: maybeNum,
  equippositionname: maybeText,
});

/** The awakenings of bodhi gear: 100 x position + n. */
export const putiAwakenings = table('putiequipawaken', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  attrtype: maybeNum,
  attrvalue: maybeNum,
  attrtype2: maybeNum,
  attrvalue2: maybeNum,
  wakendesc: maybeText,
  /** The skill that grows with the awakenings, by type. */
  skill: maybeNum,
});

/** Items that awaken body gear, realm gear and bodhi gear, with the first row that asks for each. */
export const activationMaterials = materialsOf(privileges, (row) => row.id > 2000);
export const realmMaterials = materialsOf(realmAwakenings);
export const putiMaterials = materialsOf(putiAwakenings);

function materialsOf<Row extends { needitem?: number }>(of: Table<Row>, counts: (row: Row) => boolean = () => true): () => ReadonlyMap<number, Row> {
  let from: readonly Row[] | undefined;
  let found = new Map<number, Row>();
  return () => {
    const rows = of.rows();
    if (rows !== from) {
      from = rows;
      found = new Map();
      for (const row of rows) if (row.needitem && !found.has(row.needitem) && counts(row)) found.set(row.needitem, row);
    }
    return found;
  };
}

/** With this privilege a boss that fell before falls again without a fight. */
export const SWEEPS = 111;
