import { BaseAttribute } from '#game/data/BaseAttribute';
import { isByColumns, rowsOf } from '#game/data/byColumns';
import { tablesArrived, type RowOf } from '#game/data/table';
import { Game } from '#game/Game';
import { itemTypes, virtualItems } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { monstersInMap } from '#game/map/mapTables';

type Row = Record<string, unknown>;
type TableRows = Record<string, Row>;

/** What a package's file holds, also the bit of the second stage that reports it. */
export const PackageKind = { words: 4, tables: 8, moduleTables: 16 } as const;

/** Above this, numbers as keys keep the order in which they were written. */
const LARGEST_SORTED_KEY = 4_294_967_294;

/** Every configuration table of the game, as a member of its own: a table by name, then a row by id. */
export class AssetJson {
  /** Names of all tables, where each is a file of its own. */
  private names: readonly string[] = [];

  getJson(): readonly string[] {
    return this.names;
  }

  setNames(names: readonly string[]): void {
    this.names = names;
  }

  /** Stores one table's file, as text or read already. A broken one raises an error that names it. */
  setJson(name: string, content: unknown): void {
    this.store(name, typeof content === 'string' ? parse(name, content) : content);
  }

  /** Stores all that a package's file holds. */
  setZip(kind: number, text: string): void {
    const name = kind === PackageKind.words ? 'dirtyword' : kind === PackageKind.tables ? 'res' : 'modules';
    const content = parse(name, text);
    if (kind === PackageKind.words) {
      this.setWords(content);
      return;
    }
    for (const [table, rows] of Object.entries(content)) this.store(table, rows);
    tablesArrived();
    // The role may be here first, and its totals summed up without them.
    for (const total of BaseAttribute.joined) total.dataChanged();
    Logics.mainLogic.loadSecondComplete(kind);
  }

  /** The word list, as a list or as one text with "|" between the words. */
  setWords(content: unknown): void {
    Game.wordFilter.take(content);
  }

  /** Currencies and the like, whose rows lie in `virtualitem`. */
  isSpecialId(typeId: number): boolean {
    return virtualItems.row(typeId) !== undefined;
  }

  getItemType(typeId: number): RowOf<typeof itemTypes> | undefined {
    return itemTypes.row(typeId);
  }

  /** Where the monster stands that a guide's reference names by its type. */
  getMonsterLocation(reference: string | number): { mapid: number; posx: number; posy: number } | null {
    const monster = Number(String(reference).split('|')[0]);
    const camp = monstersInMap.rows().flat().find((one) => one.monster === monster);
    return camp ? { mapid: camp.mapid, posx: camp.x, posy: camp.y } : null;
  }

  private store(name: string, rows: unknown): void {
    if (typeof rows !== 'object' || rows === null) throw new TypeError(`the table ${name} holds no rows`);
    if (isByColumns(rows)) this.put(name, { get: () => this.put(name, { value: sorted(rowsOf(rows)), writable: true }) });
    else this.put(name, { value: sorted(rows as TableRows), writable: true });
  }

  /** Rows that travelled by columns are made when somebody reads their table. */
  private put(name: string, member: PropertyDescriptor): unknown {
    Object.defineProperty(this, name, { ...member, enumerable: true, configurable: true });
    return member.value;
  }
}

/** The tables together with the store's operations. */
export type Tables = AssetJson & Record<string, TableRows>;

function parse(name: string, text: string): object {
  try {
    return JSON.parse(text) as object;
  } catch (error) {
    throw new Error(`${name} is no JSON: ${text.slice(0, 80)}`, { cause: error });
  }
}

/** Walking a table goes by ascending id, also where the ids are too large for the engine to sort them itself. */
function sorted(rows: TableRows): TableRows {
  if (Array.isArray(rows)) return rows;
  const ids = Object.keys(rows);
  if (!ids.some((id) => Number(id) > LARGEST_SORTED_KEY)) return rows;
  return Object.fromEntries(ids.sort((a, b) => Number(a) - Number(b)).map((id) => [id, rows[id]]));
}
