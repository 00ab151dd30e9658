/*
 * Imports the sources that describe tables, so that a mocked `table` notes each description in
 * `read`. The first test joins these with the notes found in the source texts and compares the
 * result with docs/tables.txt. The second holds the columns of the local server's tables against
 * the same descriptions. Both live on what the imports leave behind in `read`, so a description is
 * known only once its file has been imported.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { loadTables } from '#tests/play/loadTables';
import type * as Tables from './table';

type Column = Tables.Column<unknown>;

const root = new URL('../../../', import.meta.url).pathname;
/**
 * Mocks are lifted above the imports and the other constants; without hoisting, the factory below
 * could run before this list exists.
 */
const read = vi.hoisted(() => [] as { name: string; columns: Readonly<Record<string, Column>> }[]);

vi.mock('./table', async (original) => {
  const whole = await original<typeof Tables>();
  return { ...whole, table: (name: string, columns: never) => {
    read.push({ name, columns });
    // Goes on to the real function, so importers get working tables and a second description still
    // throws.
    return whole.table(name, columns);
  } };
});

/** What the sources say of a column, above it or above its table. */
function notesOf(source: string, name: string): ReadonlyMap<string, string> {
  // The table's own note stands under the empty name, those of columns under theirs.
  const notes = new Map<string, string>();
  // A note counts for the table only if it takes one line and stands right above the line of the
  // call. The columns reach up to the first "})".
  for (const [, about, columns] of source.matchAll(new RegExp(`(?:/\\*\\* ([^\\n]*?) \\*/\\n)?[^\\n]*\\btable\\('${name}', \\{([^]*?)\\}\\)`, 'g'))) {
    if (about) notes.set('', about);
    // A note over several lines is folded into one, as the list has one line for each.
    for (const [, note, column] of columns.matchAll(/\/\*\*([^]*?)\*\/\s*(\w+):/g)) notes.set(column, note.replace(/\s*\n\s*\*\s*/g, ' ').trim());
  }
  return notes;
}

/** "1 activities, 2 tools": what a constant that a note names in `…` stands for. */
function numbersOf(named: unknown): string | undefined {
  if (typeof named === 'number') return String(named);
  // Anything but a number or an object of numbers gives undefined, and the caller then leaves the
  // name in the note as it was written.
  if (typeof named !== 'object' || named === null || !Object.values(named).every((one) => typeof one === 'number')) return undefined;
  return Object.entries(named).map(([name, number]) => `${number} ${name}`).join(', ');
}

/**
 * Sorted, so that neither the order of imports nor the file found first for a table depends on how
 * the disk lists them.
 */
const files = ['code/game', 'modules']
  .flatMap((folder) => readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
  .filter((file) => /(?<!test)\.ts$/.test(file))
  .sort();
const sources = files.map((file) => readFileSync(root + file, 'utf8'));

test('every table stands in the list for who writes them, with the columns that the game reads', async () => {
  const constants = new Map<string, unknown>();
  const names = new Set(sources.flatMap((source) => [...source.matchAll(/\/\*\*[^/]*?`([A-Z]\w*)`/g)].map(([, name]) => name)));
  const declares = new RegExp(`^export const (${[...names].join('|')})\\b`, 'm');
  // Constants that notes name may stand in files without tables, so those are imported as well.
  // Where two files export the same name, the later one in the order counts.
  for (const [i, file] of files.entries())
    if (/\btable\(/.test(sources[i]) || declares.test(sources[i]))
      for (const [name, value] of Object.entries((await import(/* @vite-ignore */ root + file)) as object)) constants.set(name, value);
  const lines = read
    .sort((one, other) => (one.name.toLowerCase() < other.name.toLowerCase() ? -1 : 1))
    .flatMap(({ name, columns }) => {
      // Finds only names written out as 'name' in the call. For others the index is -1, and the
      // entry goes without place and notes instead of failing.
      const at = sources.findIndex((source) => source.includes(`table('${name}'`));
      const [top, folder, domain] = files[at]?.split('/') ?? [];
      // code/game/data/skills.ts gives "game data"; a file under modules gives the name of its
      // folder there.
      const place = top === 'code' ? `game ${domain.replace('.ts', '')}` : folder;
      const notes = notesOf(sources[at] ?? '', name);
      const list = (optional: boolean): string =>
        Object.entries(columns)
          .filter(([, one]) => one.optional === optional)
          .map(([column, { kind }]) => `${column}${kind === 'text' ? ' (text)' : ''}`)
          .join(', ');
      const [needed, more] = [list(false), list(true)];
      return [
        '',
        `${name}${place ? `   (${place})` : ''}${notes.has('') ? `   ${notes.get('')}` : ''}`,
        ...(needed ? [`  needed: ${needed}`] : []),
        ...(more ? [`  more:   ${more}`] : []),
        ...[...notes].filter(([column]) => column && column in columns).map(
          ([column, note]) => `    ${column}: ${note.replace(/`([A-Z]\w*)`/g, (whole, named: string) => numbersOf(constants.get(named)) ?? whole)}`,
        ),
      ];
    });
  // Guards the list against imports that no longer reach the mock: with -u, a nearly empty list
  // would otherwise be written without complaint.
  expect(read.length).toBeGreaterThan(250);
  await expect(`${HEAD}${lines.join('\n')}\n`).toMatchFileSnapshot('../../../docs/tables.txt');
}, 600_000);

/** Columns that no description names: the local server alone reads them, or the game by a name that it puts together. */
const otherwise: Readonly<Record<string, RegExp>> = {
  athleticsrank: /^needrank$/,
  gangredpacket: /^gives$/,
  gemstonesuit: /^([mf]suitlev|mnum|suitattr(type|num))\d$/,
  magiceffecttype: /^(strikes|life|atk|def)$/,
  map: /^(transport|jump|effect)$/,
  monstersInMap: /^\d+$/,
  monstertype: /^(lasts|early|lifts|radius|count|isShared)$/,
  normalepforgingsuit: /^(attrtype|neednum)\d$/,
  npcInMap: /^\d+$/,
  situations: /^said$/,
  spiritbeastequip: /^effect(type|valueone|valuetwo)\d$/,
  task: /^seconds$/,
  vipprize: /^(atk|def|life)$/,
};
/**
 * Stands in for tables that are described but have no entry in `otherwise`; `prizes` does so for
 * those that no code describes.
 */
const bosses = /^(monsterid|posx|posy|refreshtime)$/;
const prizes = /^(index|points|awards)$/;

test('the local server writes no column that nobody reads: it would be misspelled', async () => {
  // Needed when this test runs alone. After the first test the modules come from the cache, so no
  // table is described twice.
  for (const [i, file] of files.entries()) if (/\btable\('/.test(sources[i])) await import(/* @vite-ignore */ root + file);
  const described = new Map(read.map(({ name, columns }) => [name, columns]));
  const tables = await loadTables();
  const unread = Object.entries({ ...tables.all('res'), ...tables.all('modules') }).flatMap(([name, rows]) => {
    // Gathered over all rows, since a column may stand in a single one of them.
    const columns = new Set(Object.values(rows).flatMap(Object.keys));
    const known = described.get(name);
    const others = otherwise[name] ?? (known ? bosses : prizes);
    // A column `secnds` in the table task would be told as "task: secnds", while `seconds` passes
    // by its entry in `otherwise`.
    return [...columns].filter((column) => column !== 'id' && !(known && column in known) && !others.test(column)).map((column) => `${name}: ${column}`);
  });
  expect(unread).toEqual([]);
}, 600_000);

/**
 * Part of the compared text: a change here also needs the list to be written anew.
 */
const HEAD = `All tables, with the columns that the game reads; others may stand there for the server. Written by "npx vitest run code/game/data/tableList -u".
They travel in res.edat and modules.edat, each in either of them: { "table": { "row's id": { "column": value } } }.

  needed   stands in every row. Where it is missing, or of another kind, the console names table, row and column, and the game goes on with 0 or an
           empty text: what the column decides is then free, closed or nameless, for this row alone. Only the id may be left to the row's key.
  more     a row that lacks it has nothing of what it tells: no price, no limit, no picture, no reward, no condition. An empty text is the same.
           An item whose amount is missing is one of its kind.

Numbers may be written as texts. A table that is missing altogether reads as one without rows: its feature shows empty lists.
`;
