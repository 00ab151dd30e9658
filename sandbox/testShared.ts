import { readdirSync, readFileSync } from 'node:fs';
import { conditionKinds, type ConditionRow, type Standing } from '#game/data/conditions';
import { published } from '#game/data/published';
import { suits } from '#game/items/suits';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { isLayout } from '#game/net/testLayouts';
import { collectionsIn, growthIn, plain, sumOf, tellingResults, world } from './testRules';

const root = new URL('..', import.meta.url).pathname;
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
const MOST_TURNS = 30;
const turnsIn = (source: string): number[] =>
  [...new Set([...source.matchAll(/(?<![\w.'])\d[\d_]*(?![\w.'])/g)].map(([number]) => Number(number.replaceAll('_', ''))))]
    .slice(0, MOST_TURNS)
    .flatMap((number) => [number - 1, number, number + 1])
    .filter((number) => number > 0);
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

/** What only draws, speaks to the server, or is made of words. */
const isNoRule = /(^|\/)(ui|net|test\w*|main|mainscreen|managers|playback|cache)\/|StringTable|EName|Records|Proxy|samples|opens|\/index|[tT]est\w*\.ts$/;
/** What does something is no rule, nor what makes something that does; and one that may go on for ever is not tried with anything. */
const doesSomething =
  /commander|dispatch\(|\.listen\(|dlgMgr|openShared|\bonce\)?\(|register|addChild|setTimeout|setInterval|callLater|Math\.random|new (?!Set|Map|Date)|while \(|for \(let [^;]*;(;| \w+;|[^;]*\|\|)/;
/** One that gives nothing back leaves something behind, but for what it adds to a sum. */
const hasAnswer = (source: string): boolean => /^\w*\(add\b|\breturn [^;]/.test(source) || /^(\(.*?\)|\w+) =>\s*[^{\s]/s.test(source);
const isQuestion = (value: unknown): value is (...values: never[]) => unknown =>
  isRule(value) && !doesSomething.test(String(value)) && hasAnswer(String(value));
const isTable = (value: object): value is { ids(): number[] } => 'rows' in value && 'ids' in value;
const MOST_IDS = 6;

/** What a rule says, or the rules in a description: `pills.adds`. Of a collection they are asked about some that it has. */
function saidBy(name: string, value: unknown, isTold = false, ids?: readonly number[]): string[] {
  if (isQuestion(value)) {
    const results = !isTold && ((!ids && value.length === 1 && resultsOf(value as (value: number) => unknown)) || tellingResults(value, { ids }));
    return [...(results ? [`  ${name}() ${results}`] : []), ...(/(With|For)$/.test(name) && value.length === 1 ? saidBy(name, made(value)) : [])];
  }
  if (typeof value === 'function' && !value.length && !/^class/.test(String(value)) && !doesSomething.test(String(value)) && hasAnswer(String(value)))
    return answerOf(name, value as () => unknown);
  if (typeof value !== 'object' || value === null || Array.isArray(value) || !isPlain(value) || isTable(value)) return [];
  const { rows } = value as { rows?: object };
  const all = rows && isTable(rows) ? rows.ids().map(Number) : undefined;
  const listed = all?.filter((_, i) => i % Math.ceil(all.length / MOST_IDS) === 0);
  return Object.entries(value).flatMap(([member, one]) => (isRule(one) ? saidBy(`${name}.${member}`, one, false, listed) : []));
}

/** What a rule makes of answers that others give. */
function made(rule: (...values: never[]) => unknown): unknown {
  try {
    const one = rule(world as never);
    return typeof one === 'object' ? one : undefined;
  } catch {
    return undefined;
  }
}

const changesItself = /this\.[\w.[\]]+ (\W{1,3})?=[^=>]|\bawait\b/;

/** What the logics answer, of the player as he stands: their questions that change nothing. */
export function logicRules(): string {
  const lines: string[] = [];
  for (const [logic, one] of Object.entries(Logics as object as Record<string, object>)) {
    if (!(one instanceof LogicBase)) continue;
    turns = turnsIn(String(one.constructor));
    const found: string[] = [];
    for (let of = Object.getPrototypeOf(one) as object; of !== LogicBase.prototype && of !== Object.prototype; of = Object.getPrototypeOf(of) as object)
      for (const [name, { get, value }] of Object.entries(Object.getOwnPropertyDescriptors(of)) as [string, PropertyDescriptor][]) {
        const source = String(get ?? value);
        if (name === 'constructor' || name in published || changesItself.test(source) || doesSomething.test(source) || !hasAnswer(source)) continue;
        const ask = get ?? (value as (...values: never[]) => unknown);
        const rule = Object.assign((...values: never[]) => ask.apply(one, values), { toString: () => source, asks: ask.length });
        if (ask.length) {
          const results = (ask.length === 1 && resultsOf(rule as unknown as (value: number) => unknown)) || tellingResults(rule);
          if (results) found.push(`  ${name}() ${results}`);
        } else found.push(answerOf(name, rule).join('\n'));
      }
    if (found.some(Boolean)) lines.push('', `Logics.${logic}`, ...found.filter(Boolean).sort());
  }
  return lines.join('\n');
}

/** Of a question about nothing in particular. */
function answerOf(name: string, ask: () => unknown): string[] {
  try {
    const said = plain(ask());
    return /^(nothing|false|0||\(rule\)|\[\]|\{\})$|NaN|undefined|followers|listeners|_isLoginOk/.test(said) ? [] : broken(`${name} = ${said}`);
  } catch {
    return [];
  }
}

/** What the rules say that the client alone has. */
export async function ownRules(): Promise<string> {
  const shared = new Map(taken());
  const lines: string[] = [];
  for (const folder of ['code/game', 'modules'])
    for (const file of readdirSync(`${root}${folder}`, { recursive: true, encoding: 'utf8' }).sort()) {
      const path = `${folder}/${file.replace(/\.ts$/, '')}`;
      const source = file.endsWith('.ts') && !isNoRule.test(`${folder}/${file}`) ? readFileSync(`${root}${path}.ts`, 'utf8') : '';
      if (!/^export (const|function)/m.test(source)) continue;
      turns = turnsIn(source);
      const module = (await import(/* @vite-ignore */ `${root}${path}.ts`)) as Record<string, unknown>;
      const found = Object.keys(module).sort().flatMap((name) => saidBy(name, module[name], shared.get(path)?.has(name)));
      if (found.length) lines.push('', path, ...found);
    }
  return lines.join('\n');
}
