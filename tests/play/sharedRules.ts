import { readdirSync, readFileSync } from 'node:fs';
import { conditionKinds, type ConditionRow, type Standing } from '#game/data/conditions';
import { suits } from '#game/items/suits';
import { isLayout } from '#game/net/testLayouts';
import { collectionsIn, growthIn, sumOf, tellingResults } from './rules';

const root = new URL('../../', import.meta.url).pathname;
const folders: Readonly<Record<string, string>> = { '#game': 'code/game', '#modules': 'modules', '#lander': 'lander' };
/** Words, and what messages are made of; what activities answer has a list of its own. */
const hasNone = /StringTable$|game\/Game$|activity\/contentTypes$|game\/net\/(record|protocol\w*|lineNpcs)$/;
/** Where a message's acts stand, which the list of messages tells with their numbers, and how those are called. */
const hasActs = /Records$|game\/net\/|Action$/;
const isActs = /Act(ion(Id|Enum)?)?$|Request$|Answer$|^StringId$|^Msg_/;
/** The list of messages has them, number by number; those of `numbers` stand where they are used. */
const toldElsewhere = /^(Commands|ActionId|actionRequests|ItemPosition|ModuleEvent|positionTests|numbers|dayText)$/;
const [MOST_LETTERS, MOST_RESULTS, WIDTH, MOST_LINES] = [200, 8, 150, 4];

/** What the local server takes from the game: names, by their modules. */
function taken(): [module: string, names: ReadonlySet<string>][] {
  const found = new Map<string, Set<string>>();
  for (const file of readdirSync(`${root}sandbox`, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.ts') || /\.test\.ts$|(^|\/)test/.test(file)) continue;
    const source = readFileSync(`${root}sandbox/${file}`, 'utf8');
    for (const [, names, from] of source.matchAll(/^import \{([^}]*)\} from '((?:#|(?:\.\.\/)+(?:modules|code))[^']*)'/gm)) {
      const module = from.replace(/^(\.\.\/)+/, '').replace(/^#\w+/, (alias) => folders[alias] ?? alias);
      if (module.startsWith('#') || hasNone.test(module)) continue;
      const own = found.get(module) ?? found.set(module, new Set()).get(module)!;
      for (const name of names.split(',').map((one) => one.trim().split(' as ')[0])) if (name && !name.startsWith('type ')) own.add(name);
    }
  }
  return [...found].sort(([one], [other]) => (one < other ? -1 : 1));
}

const isPlain = (value: object): boolean =>
  Array.isArray(value) || value instanceof Map || value instanceof Set || [Object.prototype, null].includes(Object.getPrototypeOf(value) as null);

/** The figures in a value, by their names; nothing where it is a table, a picture or a list of names. */
export function say(value: unknown, depth = 5): string | undefined {
  if (typeof value === 'number' || typeof value === 'boolean') return String(value);
  if (typeof value === 'string') return /^\d+\*\d+/.test(value) ? value : undefined;
  if (typeof value !== 'object' || value === null || !depth || !isPlain(value) || 'rows' in value || isLayout(value)) return undefined;
  const all = value instanceof Map || value instanceof Set ? [...(value as Set<unknown>)] : value;
  const told = Object.entries(all).flatMap(([name, one]) => {
    const said = say(one, depth - 1);
    return said === undefined ? [] : [Array.isArray(all) ? said : `${name} ${said}`];
  });
  if (!told.length) return undefined;
  return Array.isArray(all) ? `[${told.join(' ')}]` : `{${told.join(', ')}}`;
}

const numbers = [...Array.from({ length: 126 }, (_, i) => i), 180, 200, 300, 365, 500, 600, 1000, 1601, 3600, 10_000];
/** Those at which the rules of a file may turn, and their neighbours. */
let turns: readonly number[] = [];
const isAmount = (value: unknown): boolean => typeof value === 'number' || typeof value === 'boolean' || value === undefined;

/** What a rule says of numbers: from which on it says something else. One that says another thing of each number is a formula. */
function resultsOf(rule: (value: number) => unknown): string | undefined {
  const told: string[] = [];
  let last: string | undefined;
  for (const number of turns.length ? [...new Set([...numbers, ...turns])].sort((a, b) => a - b) : numbers) {
    let result: string | undefined;
    try {
      const value = rule(number);
      result = isAmount(value) ? String(value ?? '-') : say(value);
    } catch {
      return undefined;
    }
    if (result === undefined) return undefined;
    if (result !== last) told.push(`${number}: ${result}`);
    last = result;
  }
  const all = told.slice(0, MOST_RESULTS).join(' | ');
  return told.length > 1 && all.length < MOST_LETTERS ? all : undefined;
}

const isNames = (value: unknown): boolean => typeof value === 'object' && value !== null && Object.values(value).every(Number.isInteger);
const isRule = (value: unknown): value is (...values: never[]) => unknown => typeof value === 'function' && !/^class/.test(String(value));
/** The tables that a module reads. */
const tablesIn = (path: string): string[] => [...readFileSync(`${root}${path}.ts`, 'utf8').matchAll(/\btable(?:<\w+>)?\('(\w+)'/g)].map(([, name]) => name);

/** Long lists go on in further lines, up to a few. */
function broken(line: string): string[] {
  const lines = [' '];
  const parts = line.split(line.includes(', ') ? /(?<=,) / : ' ');
  for (const part of parts) {
    if (lines.at(-1)!.length + part.length > WIDTH) lines.push('   ');
    lines[lines.length - 1] += ` ${part}`;
  }
  return lines.length > MOST_LINES ? [...lines.slice(0, MOST_LINES - 1), `    … ${parts.length} in all, ${sumOf(parts)}`] : lines;
}

/** He wears something in each place, of several colours and ranks. */
const allWorn = Array.from({ length: 800 }, (_, position) => {
  const [color, rank] = [position % 7, position % 5];
  return { position, color, rank, itemTypeId: 100_000_000 + 100_000 * position + 1000 * color + rank };
});
/** By places, by a colour and rank, by a golden body. */
const wornRows = [[3, 364_375, 3], [3, 364_375, 5003], [3, 5, 3], [3, 1, 2], [3, 0, 2]];
const PER_VALUE = 1230;
/** Stands for all that is known of somebody: each value is 1230, and `read` hears which of them a rule asks for. */
function anybody(read: Set<string>, path = ''): unknown {
  const value: object = new Proxy(() => 0, {
    get: (_none, name) => {
      if (name === Symbol.toPrimitive) return () => (read.add(path), PER_VALUE);
      if (name === 'worn') return allWorn;
      return typeof name === 'symbol' ? undefined : anybody(read, path ? `${path}.${name}` : name);
    },
    apply: (_none, _who, values) => anybody(read, `${path}(${values.join()})`),
    // Of several there is one.
    ownKeys: () => ['one'],
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  });
  return value;
}

/** What conditions ask for, by their kinds, and how far somebody is. Some kinds name a certain attribute, body, colour or suit. */
export function conditionsTold(): string {
  const rows = [[110, 2050, 3], [17, 2, 3], [1, suits.rows()[0].id, 3], ...wornRows].map(([param1, param2, param3]) => (
    { id: 1, type: 1, param1, param2, param3, desc: '', isfightcon: 0, function: '', realmjump: '' }
  ));
  const told = Object.entries(conditionKinds).map(([type, kind]) => {
    const read = new Set<string>();
    const progress = (row: ConditionRow): number => Number(kind!.progress(anybody(read) as Standing, row, false));
    const row = rows.find(progress) ?? rows[0];
    const ways = [...read].join(' and ');
    const told = (one: ConditionRow): string => `${progress(one)} of ${kind!.target(one, anybody(new Set()) as Standing, false)}`;
    // Of worn pieces some count.
    const others = rows.filter(progress).map((one) => `${told(one)} by ${one.param2} ${one.param3}`);
    return `  ${type}: ${ways === '' && others.length ? [...new Set(others)].join(', ') : `${told(row)}${ways && `, by ${ways}`}`}`;
  });
  return told.join('\n');
}

/** Figures and rules that the local server takes from the game: what both sides would get wrong together. */
export async function sharedRules(): Promise<string> {
  const lines: string[] = [];
  const told = new Set<unknown>();
  for (const [path, names] of taken()) {
    const module = (await import(/* @vite-ignore */ `${root}${path}.ts`)) as Record<string, unknown>;
    const found: string[] = [];
    for (const name of [...names].sort()) {
      const value = module[name];
      if (toldElsewhere.test(name) || (typeof value === 'object' && told.has(value))) continue;
      told.add(value);
      if (hasActs.test(path) && isActs.test(name) && isNames(value)) continue;
      const collections = collectionsIn(name, value);
      for (const [line, form] of collections) found.push(`  ${line} ${growthIn(form)}`);
      if (collections[0]?.[0] === name) continue;
      if (isRule(value)) {
        const results = (value.length === 1 && resultsOf(value as (value: number) => unknown)) || tellingResults(value, { tables: tablesIn(path) });
        if (results) found.push(`  ${name}() ${results}`);
      } else {
        const figure = say(typeof value === 'function' ? { ...value } : value);
        if (figure) found.push(...broken(`${name} = ${figure}`));
      }
    }
    if (found.length) lines.push('', path, ...found);
  }
  return lines.join('\n');
}

