import { readdirSync, readFileSync } from 'node:fs';
import { conditionKinds, type ConditionRow, type Standing } from '#game/data/conditions';
import { gainsOf as gains } from '#game/data/gains';
import { Game } from '#game/Game';
import { type EquipLine, equipLines } from '#game/items/equipLines';
import { type Gear, gainsOf, type GrowthStep, growthSteps, setGainsOf } from '#game/items/growthSteps';
import { addToLine } from '#game/items/itemSums';
import { type ItemTypeRow, itemTypes } from '#game/items/itemTables';
import { between, placeRefusal } from '#game/items/places';
import { functionTable } from '#game/mainscreen/functionTable';
import { isLayout } from '#game/net/testLayouts';

const root = new URL('..', import.meta.url).pathname;
const folders: Readonly<Record<string, string>> = { '#game': 'code/game', '#modules': 'modules', '#lander': 'lander' };
/** The list of messages has these, or they are only words. */
const toldElsewhere = /(Records|Proxy|StringTable|ItemPosition|game\/Game)$|game\/net\//;

type Rule = (...values: unknown[]) => unknown;
interface Rows { name: string; rows(): readonly object[]; ids(): readonly number[] }
const isTable = (value: unknown): value is Rows => typeof value === 'object' && value !== null && 'rows' in value && 'ids' in value;
type Jsons = Readonly<Record<string, Readonly<Record<number, object>>>>;
const jsons = (): Jsons => Game.jsons as unknown as Jsons;

/** What the local server takes from the game: names, by their modules. */
function taken(): [module: string, names: ReadonlySet<string>][] {
  const found = new Map<string, Set<string>>();
  for (const file of readdirSync(`${root}sandbox`, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.ts') || /\.test\.ts$|(^|\/)test/.test(file)) continue;
    const source = readFileSync(`${root}sandbox/${file}`, 'utf8');
    for (const [, names, from] of source.matchAll(/^import \{([^}]*)\} from '((?:#|(?:\.\.\/)+(?:modules|code))[^']*)'/gm)) {
      const module = from.replace(/^(\.\.\/)+/, '').replace(/^#\w+/, (alias) => folders[alias] ?? alias);
      if (module.startsWith('#') || toldElsewhere.test(module)) continue;
      const own = found.get(module) ?? found.set(module, new Set()).get(module)!;
      for (const name of names.split(',').map((one) => one.trim().split(' as ')[0])) if (name && !name.startsWith('type ')) own.add(name);
    }
  }
  return [...found].sort(([one], [other]) => (one < other ? -1 : 1));
}

/** Some rows of a table: the same ones also when others come or go. */
const sampled = ([...rows]: readonly object[], count: number): object[] => {
  const places = new Map(rows.map((row) => [row, (Number((row as { id?: number }).id ?? 0) * 0.618_033_988_7) % 1]));
  const chosen = new Set([...rows].sort((one, other) => places.get(one)! - places.get(other)!).slice(0, count));
  return rows.filter((row) => chosen.has(row));
};

const PATH = Symbol('path');
/** What objects are called: rows by their tables, lines and steps of gear. */
let called = new WeakMap<object, string>();
/** What players collect. */
const forms: object[] = [];
/** Tables by the types of their rows. */
const rowTypes = new Map<string, Rows>();
/** Tables that were asked since it was emptied. */
const touched = new Set<string>();

/** A value in few words. */
function say(value: unknown, depth = 0): string {
  if (value === undefined || value === null) return '-';
  if (typeof value === 'number') return String(Number(value.toPrecision(9)));
  if (typeof value === 'function') return 'f';
  if (typeof value !== 'object') return String(value);
  const name = called.get(value) ?? (value as { [PATH]?: string })[PATH];
  if (name !== undefined) return name;
  if (isTable(value)) return `table ${value.name}`;
  if (depth > 4) return '…';
  if (value instanceof Map || value instanceof Set) return say([...value], depth);
  if (Array.isArray(value)) return `[${value.map((one) => say(one, depth + 1)).join(' ')}]`;
  return `{${Object.entries(value).filter(([, one]) => typeof one !== 'function').map(([key, one]) => `${key} ${say(one, depth + 1)}`).join(', ')}}`;
}

const upTo = (most: number): number[] => Array.from({ length: most + 1 }, (_, i) => i);
/** Some of a list, from its beginning to its end. */
const some = <T>(all: readonly T[], count: number): T[] =>
  (all.length <= count ? [...all] : upTo(count - 1).map((i) => all[Math.floor((i * (all.length - 1)) / (count - 1))]));
/** The same, half of them its first ones. */
const firstOf = <T>(all: readonly T[], count: number): T[] =>
  (all.length <= count ? [...all] : [...all.slice(0, count >> 1), ...some(all.slice(count >> 1), count - (count >> 1))]);

/** Somebody, or what he has, of whom everything can be asked: each answer is a number of its own, that changes with the question. */
const anything = (path: string): Record<PropertyKey, never> =>
  new Proxy({}, {
    get: (_none, name) => {
      if (name === PATH) return path;
      if (name === Symbol.toPrimitive) return () => [...path].reduce((sum, letter) => (31 * sum + letter.charCodeAt(0)) % 97, 7);
      return typeof name === 'symbol' ? undefined : anything(`${path}.${name}`);
    },
  });

/** Somebody whose places hold the best pieces up to a rank, and have grown as far. */
function wearing(ranks: number): Gear {
  const pieces = new Map<number, ItemTypeRow>();
  for (const row of itemTypes.rows()) {
    const { equipposition = 0, rank = 0 } = row;
    if (equipposition && ranks && (!pieces.has(equipposition) || rank <= ranks)) pieces.set(equipposition, row);
  }
  const owner = { level: 100 * ranks, realm: ranks, rebirth: 2 * ranks, gmLevel: ranks, serverDay: 5 * ranks, isRevealed: ranks > 1, isLordEarly: false };
  return {
    [PATH]: `gear ${ranks}`,
    worn: (position: number) => pieces.get(position),
    growth: () => ({ param1: ranks, param2: ranks }),
    owner: { ...owner, [PATH]: `owner ${ranks}`, hasDone: () => ranks > 0, opens: (fun: number) => fun % 5 < ranks },
    isActivated: () => ranks > 0,
    meets: () => ranks > 0,
  } as unknown as Gear;
}

interface Parameter { name: string; type: string; columns: readonly string[] }

const peeked = new Map<string, readonly object[]>();
/** Some rows of a table. */
function peek(name: string): readonly object[] {
  const known = peeked.get(name) ?? sampled(Object.values(jsons()[name] ?? {}), 24);
  peeked.set(name, known);
  return known;
}
const idsTouched = (): number[] => [...touched].flatMap((name) => some(peek(name), 12).map((row) => Number((row as { id?: number }).id ?? 0)));

/** What may stand for a parameter, by its name and type. */
function samples({ name, type, columns }: Parameter, module: object, gears: readonly Gear[]): readonly unknown[] {
  if (/^(string \| )?number/.test(type)) {
    if (/Ms$|^ms$/.test(name)) return [...upTo(48).map((half) => half * 1_800_000), ...upTo(30).map((day) => day * 86_400_000)];
    return [...upTo(/position|place/i.test(name) ? 800 : 125), 180, 200, 300, 365, 500, 600, 1000, 1601, 3600, 10_000, ...idsTouched()];
  }
  if (type === 'boolean') return [false, true];
  if (type.startsWith('string')) return ['4*5', '', '1', '4*5|6*7', '1,20,300', '2-30'];
  if (type.includes('=>')) {
    if (type.endsWith('boolean')) return [() => true, () => false, (value: unknown) => Number(value) % 2 === 1];
    return type.endsWith('number') ? [() => 0, () => 3, Number] : [() => undefined, (value: unknown) => anything(String(value))];
  }
  if (/^readonly (number|\(number)/.test(type)) return [[], [1], [1, 2, 3], [5, 0, 2, 7, 9, 1, 30, 4], idsTouched().slice(0, 9)];
  if (type === 'Gear') return gears;
  if (type.startsWith('GrowthStep')) return Object.values<GrowthStep>(growthSteps);
  if (type === 'EquipLine') return Object.values<EquipLine>(equipLines);
  if (/^Own(ed)?\b/.test(type)) return [{ star: 0 }, { star: 1, level: 3 }, { star: 5, level: 30, isActive: true }, undefined];
  if (type === 'Progress') return gears.map(({ owner }) => owner);
  if (type.startsWith('CollectionForm')) return forms;
  const own = rowTypes.get(type);
  if (own) return sampled(own.rows(), 24);
  const known = [...Object.values(module).filter(isTable).map((table) => table.rows()), ...[...touched].map(peek)];
  const has = ([first]: readonly object[]): boolean => first !== undefined && columns.every((column) => column in first);
  const rows = (known.some(has) || !columns.length ? known.filter(has) : [rowsLike(columns)]).flatMap((all) => sampled(all, 24));
  return rows.length && !type.includes('undefined') ? rows : [anything(name), undefined];
}

/** Those of the table that has most of some columns. */
function rowsLike(columns: readonly string[]): readonly object[] {
  const all = Object.keys(jsons()).map(peek);
  const fits = (rows: readonly object[]): number => columns.filter((column) => rows.some((row) => column in row)).length;
  return all.reduce<readonly object[]>((best, rows) => (fits(rows) > fits(best) ? rows : best), []);
}

/** The parameters of a function as its source tells them. */
function parametersOf(source: string, rule: string): Parameter[] {
  const start = new RegExp(`export (?:const ${rule}\\b(?:: \\w+)? =\\s*(?:<[^(]*>)?|function ${rule}(?:<[^(]*>)?)\\s*\\(`).exec(source);
  const found: string[] = [''];
  let depth = 0;
  for (const letter of start ? source.slice(start.index + start[0].length) : '') {
    if (letter === ')' && !depth) break;
    if ('([{<'.includes(letter)) depth += 1;
    if (')]}'.includes(letter) || (letter === '>' && !found.at(-1)!.endsWith('='))) depth -= 1;
    if (letter === ',' && !depth) found.push('');
    else found[found.length - 1] += letter;
  }
  return found.map((one) => one.replaceAll(/\s+/g, ' ').trim()).filter(Boolean).map((one) => {
    const [, pattern = '', type = 'number'] = /^(\{.*?\}|\[.*?\]|\w+)\??(?:: (.*?))?(?: = .*)?$/.exec(one) ?? [];
    const columns = pattern.startsWith('{') ? pattern.slice(1, -1).split(',').flatMap((column) => column.trim().split(/[: ]/)[0] || []) : [];
    return { name: columns.length ? 'row' : pattern, type, columns };
  });
}

const MOST_CALLS = 800;
const MOST_TOLD = 12;
const MOST_LETTERS = 70;

/** What a rule says: each result with the first values that bring it, one after the other. */
function resultsOf(rule: Rule, parameters: readonly Parameter[], module: object, gears: readonly Gear[]): string[] {
  const call = (values: readonly unknown[]): string | undefined => {
    try {
      const told = say(rule(...values));
      return told.length > MOST_LETTERS ? `${told.slice(0, MOST_LETTERS)}…` : told;
    } catch {
      return undefined;
    }
  };
  touched.clear();
  // Which tables it asks.
  for (const number of [1, 2]) call(parameters.map((one) => (one.type.includes('number') ? number : samples(one, module, gears)[0])));
  const each = Math.floor(MOST_CALLS ** (1 / Math.max(1, parameters.length)));
  let calls: readonly unknown[][] = [[]];
  for (const one of parameters) {
    const values = firstOf(samples(one, module, gears), each);
    calls = calls.flatMap((before) => values.map((value) => [...before, value]));
  }
  const told: string[] = [];
  let last: string | undefined;
  for (const values of calls) {
    const result = call(values);
    if (result !== undefined && result !== last) told.push(`${values.map((value) => say(value)).join(' ')}: ${result}`);
    last = result ?? last;
  }
  return some(told, MOST_TOLD);
}

/** What each line of gear gives, and which of its places are closed. */
function gearLines(gears: readonly Gear[]): string[] {
  return Object.entries<EquipLine>(equipLines).flatMap(([name, line]) => gears.slice(1).map((gear) => {
    const sum = new Map<number, number>();
    const addValue = (type: number, value: number): void => void sum.set(type, (sum.get(type) ?? 0) + value);
    const addPropertyByObject = (row: object | null | undefined): void => {
      for (const [type, value] of gains(row ?? undefined)) addValue(type, value);
    };
    const places = between(line);
    const pieces = places.flatMap((position) => gear.worn(position) ?? []);
    for (const piece of pieces) addToLine({ addValue, addPropertyByObject, getAttribute: (type: number) => sum.get(type) ?? 0 } as never, piece as never, gear);
    const closed: Record<string, number[]> = {};
    for (const position of places) (closed[placeRefusal(position, gear) ?? 'open'] ??= []).push(position);
    return `  ${name} ${say(gear)}: pieces ${say(sum)}, places ${say(gainsOf(gear, places))}, sets ${say(setGainsOf(gear, line.sets))}, ${say(closed)}`;
  }));
}

/** What each kind of condition asks for and counts. */
function conditions(): string[] {
  const row = { id: 1, type: 0, param1: 120, param2: 3450, param3: 7 } as ConditionRow;
  return Object.entries(conditionKinds).flatMap(([type, kind]) => {
    const who = Object.assign(Object.create(anything('who') as object) as Standing, { worn: [] });
    const said = [() => kind!.target(row, who, false), () => kind!.progress(who, row, false)].map((ask) => {
      try {
        return say(ask());
      } catch {
        return 'f';
      }
    });
    return `  ${type}: ${said.join(', ')}`;
  });
}

/** Lines of a list go on below themselves. */
const wrapped = (line: string): string => line.replaceAll(/(.{90,150})( \||,) /g, '$1$2\n      ');

/** Figures and rules that the local server takes from the game: what both sides would get wrong together. */
export async function sharedRules(): Promise<string> {
  const tables = jsons();
  called = new WeakMap<object, string>([...Object.entries(equipLines), ...Object.entries(growthSteps)].map(([name, one]) => [one, name]));
  for (const [name, rows] of Object.entries(tables)) for (const [id, row] of Object.entries(rows)) called.set(row, `${name} ${id}`);
  const modules = await Promise.all(taken().map(async ([path, names]) => {
    const module = (await import(/* @vite-ignore */ `${root}${path}.ts`)) as Record<string, unknown>;
    const source = readFileSync(`${root}${path}.ts`, 'utf8');
    for (const [, type, table] of source.matchAll(/type (\w+) = RowOf<typeof (\w+)>/g)) if (isTable(module[table])) rowTypes.set(type, module[table]);
    return { path, module, source, names: [...names].sort() };
  }));
  for (const one of modules.flatMap(({ module }) => Object.values(module)))
    if (typeof one === 'object' && one && 'steps' in one && 'rows' in one && isTable(one.rows)) forms.push(one);
  const gears = [0, 1, 4, 30].map(wearing);
  rowTypes.set('FunctionRow', functionTable);
  Object.assign(Game, { jsons: new Proxy(tables, { get: (all, name: string) => (touched.add(name), all[name]) }) });
  const lines = ['Conditions', ...conditions(), '', 'Lines of gear', ...gearLines(gears)];
  for (const { path, module, source, names } of modules) {
    const own = names.flatMap((name) => {
      const value = module[name];
      if (value === undefined || isTable(value) || isLayout(value)) return [];
      if (typeof value !== 'function') return `  ${name} = ${say(value)}`;
      const parameters = parametersOf(source, name);
      const results = String(value).startsWith('class') ? [] : resultsOf(value as Rule, parameters, module, gears);
      return results.length ? `  ${name}(${parameters.map((one) => one.name).join(', ')}): ${results.join(' | ')}` : [];
    });
    if (own.length) lines.push('', path, ...own);
  }
  Object.assign(Game, { jsons: tables });
  return lines.map(wrapped).join('\n');
}
