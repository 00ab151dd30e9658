/*
 * Writes out how the answer of each activity is read and compares the text with a stored file. The
 * makers in `words` are wrapped so that each word they return is remembered with its name and
 * arguments; words made otherwise are tried on sample fields. The test loads the tables and the
 * files that declare contents, groups activities by content type and equal form, and adds what
 * their draws take.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import { isLayout } from '#game/net/testLayouts';
import { loadTables } from '#tests/play/loadTables';
import type { ActivityRow } from './activityTables';
import type * as Words from './words';

const root = new URL('../../../', import.meta.url).pathname;
type Word = Words.Word;

/** What each word was called, and with which names and numbers: "num myvalue". */
const said = vi.hoisted(() => new Map<unknown, string>());
// Vitest moves this call above the imports, which is why `said` has to come from `vi.hoisted`.
vi.mock('./words', async (original) => {
  const whole = await original<typeof Words>();
  // An argument that is itself a word gives its own text. A function gives its source, without the
  // prefixes Vitest puts before imported names, so the text doesn't change with them.
  const plain = (value: unknown): string =>
    said.get(value) ?? (typeof value === 'function' ? `(${String(value).replace(/__vi_\w+__\./g, '').replace(/\s+/g, ' ')})` : String(value));
  const makers = Object.entries(whole).map(([name, make]) => [
    name,
    typeof make !== 'function' || /^(read|write|bitOf|dayText|ageOf)/.test(name) ? make : (...values: never[]) => {
      // The maker still gets every value; only the text is cut to its declared parameters. Where
      // `length` is 0, as with rest parameters, all of them are kept.
      const word: unknown = (make as (...values: never[]) => unknown)(...values);
      // Handed to `map`, it gets more than it takes.
      said.set(word, [name, ...values.slice(0, make.length || undefined).map(plain)].join(' '));
      return word;
    },
  ]);
  // A constant that no maker returns, so it is entered by hand.
  said.set(whole.skip, '-');
  return Object.fromEntries(makers);
});

/** What a word of its own makes of the fields "5", "6" and "7": "myvalue=5, rows' hasNum=1 0 1". */
function tried(word: Word): string {
  // Three rows show a value spread over them: 5 read as bits gives 1 0 1. Whatever the word adds
  // to the record or the first row is found by comparing names, so a change to `openTime` or
  // `endTime` doesn't show.
  const rows: { id: number }[] = [{ id: 1 }, { id: 2 }, { id: 3 }];
  const record = { openTime: 0, endTime: 0, rewards: () => rows };
  const before = new Set(Object.keys(record));
  word.read(record, ['5', '6', '7'], 0, rows);
  const ofRows = Object.keys(rows[0]).filter((name) => name !== 'id').map((name) => `rows' ${name}=${rows.map((row) => (row as Members)[name]).join(' ')}`);
  return [...Object.entries(record).filter(([name]) => !before.has(name)).map(([name, value]) => `${name}=${String(value)}`), ...ofRows].join(', ') || '?';
}
/** Of a list of numbers. */
const fieldNames = ['1st', '2nd', '3rd', '4th'];
type Members = Readonly<Record<string, unknown>>;

/**
 * Instances of classes are left out, so `say` doesn't walk into them.
 */
const isPlain = (value: object): boolean =>
  Array.isArray(value) || value instanceof Map || value instanceof Set || [Object.prototype, null].includes(Object.getPrototypeOf(value) as null);

/** The figures in a value, by their names; nothing where it is a table, a picture or a list of names. */
function say(value: unknown, depth = 5): string | undefined {
  if (typeof value === 'number' || typeof value === 'boolean') return String(value);
  if (typeof value === 'string') return /^\d+\*\d+/.test(value) ? value : undefined;
  if (typeof value !== 'object' || value === null || !depth || !isPlain(value) || 'rows' in value || isLayout(value)) return undefined;
  // A map becomes a list of pairs: 7 with the value 2 is told as [[7 2]].
  const all = value instanceof Map || value instanceof Set ? [...(value as Set<unknown>)] : value;
  const told = Object.entries(all).flatMap(([name, one]) => {
    const said = say(one, depth - 1);
    return said === undefined ? [] : [Array.isArray(all) ? said : `${name} ${said}`];
  });
  // An empty result is `undefined`, not brackets, so the level above drops the name too.
  if (!told.length) return undefined;
  return Array.isArray(all) ? `[${told.join(' ')}]` : `{${told.join(', ')}}`;
}

test('what activities answer stands in the list for who writes a server', async () => {
  const tables = await loadTables();
  testGame({ ...tables.all('res'), ...tables.all('modules') } as never);
  // Imported only now, when the tables are in place for whatever these modules read while loading.
  const { CommonActivityMainData } = await import('./CommonActivityMainData');
  const { answerForm, answersOf, contentOf, typeOf } = await import('./contentTypes');
  const { usual } = await import('./words');
  const { activityOf, activityRows, indexOf } = await import('./activityTables');
  const files = ['code/game/activity', 'modules'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  );
  // Sorted, so that the order of loading doesn't depend on how the folder is listed. Contents have
  // to be loaded before any form is asked for.
  for (const file of files.filter((one) => /(?<!test)\.ts$/.test(one)).sort())
    if (/^\s*content(<.*>)?\(/m.test(readFileSync(root + file, 'utf8'))) await import(/* @vite-ignore */ root + file);

  /** What a draw or the next spin of a wheel takes, where its prizes go, and which values count the draws. */
  const drawOf = (row: ActivityRow): string => {
    const record = new CommonActivityMainData(activityOf(row.id));
    // Main row and reward rows alike: 10100 to 10199 all go to activity 101.
    for (const one of activityRows.rows()) if (activityOf(one.id) === record.id) record.fromConfig(one);
    const { hunt, wheel, state } = record.content;
    const draw = hunt?.(record) ?? wheel?.spin(record);
    if (!draw) return '';
    // Each value of the state is replaced by its own name, and a list by "1st", "2nd" and so on.
    // Asked again with these, `hunt` returns names for `drawn` and `pool` instead of numbers.
    const names = Object.entries(state?.(record) ?? {}).map(([name, value]) => [name, Array.isArray(value) ? fieldNames : name]);
    const { drawn, pool } = hunt?.(Object.assign(record, Object.fromEntries(names))) ?? {};
    const counted = [drawn && `draws told by ${String(drawn)}`, pool && `pool by ${String(pool)}`].filter(Boolean);
    // What is set to `undefined` here is skipped by `say`; the draws and the pool follow in words.
    return [`; ${say({ ...draw, odds: undefined, prizes: undefined, endTime: undefined, drawn: undefined, pool: undefined })}`, ...counted].join(', ');
  };
  const textOf = (words: readonly Word[]): string => words.map((word) => said.get(word) ?? tried(word)).join(' | ');
  const formOf = (row: ActivityRow): string => {
    const form = answerForm(row.contenttype, { id: activityOf(row.id), fun: row.fun });
    if (form === usual) return 'usual';
    return Array.isArray(form) ? textOf(form) : Object.entries(form).map(([kind, words]) => `${kind}: ${textOf(words as readonly Word[])}`).join('; ');
  };
  const types = new Map<number, Map<string, number[]>>();
  for (const row of activityRows.rows()) {
    // Reward rows have an index above 0; main rows without a content type are left to `readBy`.
    if (indexOf(row.id) || !row.contenttype) continue;
    const forms = types.get(row.contenttype) ?? types.set(row.contenttype, new Map()).get(row.contenttype)!;
    // The draw is part of the key, so activities with equal answers but different costs get
    // separate lines.
    const form = formOf(row) + drawOf(row);
    forms.set(form, [...(forms.get(form) ?? []), activityOf(row.id)]);
  }
  /** By which type activities are read, whatever their row tells, and where it tells none. */
  const readBy = (told?: number): string[] =>
    activityRows.rows().filter(({ id }) => !indexOf(id)).flatMap(({ id, fun }) => {
      // Listed only where the type found differs from the one told; with nothing told, wherever
      // one is found at all.
      const type = typeOf(activityOf(id), told, fun);
      return type === told ? [] : [`${activityOf(id)} by ${type}`];
    });
  const always = readBy([...types.keys()][0]);
  const fixed = `whatever their rows tell: ${always.join(', ')}\nwhere they tell none: ${readBy().filter((one) => !always.includes(one)).join(', ')}`;
  const lines = [...types].sort(([one], [other]) => one - other).flatMap(([type, forms]) => {
    const { least } = contentOf(type);
    const asked = answersOf(contentOf(type));
    // Being asked for by 1 alone is the common case and goes unsaid.
    return [`${type}${asked.join() === '1' ? '' : `, asked for by ${asked.join(' and ') || 'nothing'}`}${least ? `, of ${least} fields at least` : ''}`,
      ...[...forms].map(([form, activities]) => `  ${activities.join(' ')}: ${form}`)];
  });
  // Only makers with a one-line comment directly above them and `Word` as their declared result
  // enter the legend.
  const words = [...readFileSync(`${root}code/game/activity/words.ts`, 'utf8').matchAll(/\/\*\* (.*) \*\/\nexport const (\w+) = \(.*Word => /g)];
  const legend = words.map(([, what, name]) => `  ${name.padEnd(12)}${what}`);
  // Fails when the stored text differs, unless Vitest runs with `-u`, which rewrites it.
  await expect(
    `${HEAD}  ${'usual'.padEnd(12)}${textOf(usual)}, where the fields say 5.\n${legend.join('\n')}\n\n${lines.join('\n')}\n\n${fixed}\n`,
  ).toMatchFileSnapshot('../../../docs/activities.txt');
}, 600_000);

/**
 * Can stand below the test, whose body runs only after the whole module has been evaluated.
 */
const HEAD = `What activities answer by text 1 of MSG_STRING: behind action and activity these fields, "|" between them. Written by
"npx vitest run code/game/activity/answers -u". Under the \`contenttype\` of their rows stand the activities that answer alike; where an answer begins with
its kind, each kind has fields of its own. A name is that of the value in the client. Behind them stands in braces what a draw or the next spin takes, by
which numbers the server lists its winners, at which number of draws the best prize comes, and which values tell the draws and the pool.

  -           A field that nobody reads.
  text        A text.
`;
