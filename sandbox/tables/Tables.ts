import { fileURLToPath } from 'node:url';
import { assign } from '#engine/assign';
import type { RowOf } from '#game/data/table';
import type { MapFacts } from '../art/maps/makeMap';
import { loadFolder } from '../loadFolder';
import { asOthersHaveThem, lacking } from './otherTables';

/** Rows by id, as the client gets them. */
export type Rows<Row extends object = object> = Record<string | number, Row>;

/** The row of a table that the game describes: `RowFor<typeof itemTypes>`. What the game can do without may be left out. */
export type RowFor<T> = Optional<RowOf<T>>;
type Optional<R> = { -readonly [K in keyof R as undefined extends R[K] ? never : K]: R[K] } & { -readonly [K in keyof R as undefined extends R[K] ? K : never]?: R[K] };

/**
 * What a file of this folder exports: `rows`, or a function that makes them from the painted maps.
 * The file's name is the table's name; a feature adds its rows to a shared table in a file of its own, as
 * `itemtype.kerun.ts`. Tables of feature modules lie in `modules/`.
 */
export interface TableModule {
  rows: Rows | ((maps: MapFacts[]) => Rows);
}

type TablePackage = 'res' | 'modules';

/** What only the server reads: clients get the tables without it. */
const OWN: Readonly<Record<string, readonly string[]>> = {
  monstertype: ['life', 'atk', 'def', 'exp', 'stunMs', 'sight', 'reach', 'blows', 'leavesNothing'],
  magiceffecttype: ['passive', 'stunMs'],
  distribute: ['emblem', 'tone'],
  dailyactivities: ['emblem', 'tone'],
  npc: ['later'],
};

function without(rows: Rows, columns: readonly string[]): Rows {
  const left: Rows<Record<string, unknown>> = {};
  for (const [id, row] of Object.entries(rows as typeof left)) {
    left[id] = {};
    for (const column in row) if (!columns.includes(column)) left[id][column] = row[column];
  }
  return left;
}

export class Tables {
  private readonly sent: Partial<Record<TablePackage, Record<string, Rows>>> = {};

  private constructor(
    private readonly packages: Record<TablePackage, Record<string, Rows>>,
    private readonly isOther: (table: string) => boolean,
  ) {}

  /** `areOthers`: as another publisher would fill them, all but those that are `own`. */
  static async load(maps: MapFacts[], areOthers = false, own: readonly string[] = []): Promise<Tables> {
    const folder = fileURLToPath(new URL('.', import.meta.url));
    const read = async (path: string): Promise<Record<string, Rows>> => {
      const modules = await loadFolder<TableModule>(path, (name) => name !== 'Tables' && name !== 'otherTables' && !name.includes('Words'));
      const tables: Record<string, Rows> = {};
      // The shared file first: what a feature says of its own rows holds.
      const parts = [...modules].sort(([a], [b]) => Number(a.includes('.')) - Number(b.includes('.')));
      const ofFeatures: Record<string, { name: string; own: Rows }[]> = {};
      for (const [name, { rows }] of parts) {
        const [table, feature] = name.split('.');
        const own = typeof rows === 'function' ? rows(maps) : rows;
        const whole = (tables[table] ??= {});
        if (feature) {
          const others = (ofFeatures[table] ??= []);
          for (const id of Object.keys(own)) {
            const other = id in whole && others.findLast((one) => id in one.own);
            if (other) console.error(`row ${id} stands in ${other.name}.ts and in ${name}.ts: the first is lost`);
          }
          others.push({ name, own });
        }
        assign(whole, own);
      }
      return tables;
    };
    const res = await read(folder);
    // Every type of item has a picture of its own.
    for (const [id, row] of Object.entries(res.itemtype as Rows<{ rid?: string }>)) row.rid = id;
    // How far the player is follows what is asked: "đạt cấp 65 (12/65)".
    for (const row of Object.values(res.conditionalunlocking as Rows<{ desc: string }>)) row.desc &&= `${row.desc.trimEnd()} `;
    const modules = await read(`${folder}modules`);
    const isOther = (table: string): boolean => areOthers && !own.includes(table);
    const filled = (tables: Record<string, Rows>): Record<string, Rows> =>
      ({ ...tables, ...asOthersHaveThem(Object.fromEntries(Object.entries(tables).filter(([name]) => isOther(name)))) });
    return new Tables({ res: filled(res), modules: filled(modules) }, isOther);
  }

  get<Row extends object = object>(name: string): Rows<Row> | undefined {
    return (this.packages.res[name] ?? this.packages.modules[name]) as Rows<Row> | undefined;
  }

  /** Further rows, for a table that is there. */
  add(name: string, rows: Rows): void {
    assign(this.get(name)!, this.isOther(name) ? asOthersHaveThem({ [name]: rows })[name] : rows);
  }

  names(): string[] {
    return Object.values(this.packages).flatMap((tables) => Object.keys(tables));
  }

  /** The words on an icon that is a picture of words. */
  iconText(type: string, id: string): string | undefined {
    if (type === 'guideicon') return this.get<{ txt?: string }>('consumerguideresource')?.[Number(id)]?.txt;
    if (type === 'title') return this.get<{ name?: string }>('title')?.[Number(id)]?.name;
    if (type !== 'maptitle') return undefined;
    return Object.values(this.get<{ maptitle?: number; name: string }>('map') ?? {}).find(({ maptitle }) => maptitle === Number(id))?.name;
  }

  /** A package as clients get it. */
  all(name: TablePackage): Record<string, Rows> {
    const unsent = (table: string): readonly string[] => [...(OWN[table] ?? []), ...((this.isOther(table) && lacking[table]) || [])];
    return (this.sent[name] ??= Object.fromEntries(
      Object.entries(this.packages[name]).map(([table, rows]) => [table, unsent(table).length ? without(rows, unsent(table)) : rows]),
    ));
  }
}
