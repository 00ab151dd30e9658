/**
 * Walks a nested object depth by depth and turns what it meets into interface declarations as
 * text. `init` clears the shared `levels` and prints what `check` returns, while `check` called on
 * its own adds to whatever `levels` already holds. Every record at one depth feeds the same
 * `Level`, whichever parent it hangs under, and `declare` reads that `Level` back after the
 * recursion has filled it.
 */
type Row = Record<string, unknown>;

interface Level {
  columns: string[];
  types: Map<string, string>;
  keys: Map<string, unknown>;
}

const isRecord = (value: unknown): value is Row => typeof value === 'object' && value !== null;

/**
 * For the developer's console: looks through a loaded table, tells of columns whose kind changes and of ids that
 * repeat, and writes down the shape of its rows.
 */
export class StructUtilsDev {
  private static prefix = 'ST';
  private static uniqueKeys: readonly string[] = ['id', 'rid'];
  private static levels: Level[] = [];

  static init(table: unknown, uniqueKeys: readonly string[] = ['id', 'rid'], prefix = 'ST'): void {
    StructUtilsDev.prefix = prefix;
    StructUtilsDev.uniqueKeys = uniqueKeys;
    StructUtilsDev.levels = [];
    console.log(StructUtilsDev.check(table));
  }

  /** The declarations of the levels below a value. */
  static check(value: unknown, level = 0): string {
    if (!isRecord(value)) return '';
    const known = (StructUtilsDev.levels[level] ??= { columns: [], types: new Map(), keys: new Map() });
    const nested: Row[] = [];
    let childText = '';
    for (const [column, cell] of Object.entries(value)) {
      // `types` learns the column further down, so this test has to come before either `set`, or
      // the name would never reach `columns`.
      if (!known.types.has(column)) known.columns.push(column);
      if (isRecord(cell)) {
        // The name matches the heading `declare` prints for the next depth: a record cell at depth
        // 0 is typed `ST1`.
        known.types.set(column, StructUtilsDev.prefix + (level + 1));
        nested.push(cell);
        childText = StructUtilsDev.check(cell, level + 1);
      } else {
        StructUtilsDev.noteType(known, column, typeof cell);
      }
      StructUtilsDev.noteKey(known, column, cell);
    }
    return nested.length ? StructUtilsDev.declare(level + 1, nested) + childText : '';
  }

  private static noteType(known: Level, column: string, type: string): void {
    const before = known.types.get(column);
    if (before !== undefined && before !== type) {
      console.warn(`配置表存在问题:${StructUtilsDev.prefix}, 属性名：${column}, 类型冲突：${type}或${before}`);
    }
    known.types.set(column, type);
  }

  private static noteKey(known: Level, column: string, cell: unknown): void {
    if (!StructUtilsDev.uniqueKeys.includes(column)) return;
    // `keys` holds the latest value of a column at this depth, so ids 1, 1, 2 warn once, at the
    // second.
    if (!isRecord(cell) && known.keys.has(column) && known.keys.get(column) === cell) {
      console.warn(`配置表存在问题:${StructUtilsDev.prefix}, 属性名：${column}, 存在重复的唯一标识：${String(cell)}`);
    }
    known.keys.set(column, cell);
  }

  private static declare(level: number, entries: readonly Row[]): string {
    const { columns, types } = StructUtilsDev.levels[level];
    // Of three rows with `atk` only in the first, the other two read undefined, which makes it
    // `atk?`; null counts the same.
    const isOptional = (column: string) => entries.some((entry) => entry[column] === undefined || entry[column] === null);
    const sorted = [...columns].sort();
    const lines = [
      ...sorted.filter((column) => !isOptional(column)).map((column) => `${column}: ${types.get(column)};`),
      ...sorted.filter(isOptional).map((column) => `${column}?: ${types.get(column)};`),
    ];
    return `interface ${StructUtilsDev.prefix}${level}\n{\n${lines.map((line) => `${line}\n`).join('')}}\n\n`;
  }
}
