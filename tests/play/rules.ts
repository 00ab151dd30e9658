import { createHash } from 'node:crypto';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { itemFamilies, inRanges } from '#game/items/itemFamilies';
import { itemTypes } from '#game/items/itemTables';
import { addGains, type CollectionForm, firstStar, priceOf, topOf } from '#game/looks/collection';

/*
 * What a rule says that takes more than a number: a row of a table, a piece or all of somebody's gear. It is asked for a few telling ones, which it gets
 * by the names of its parameters.
 */

type Told = readonly [name: string, value: unknown];
type Rows = Readonly<Record<number, Readonly<Record<string, unknown>>>>;

const numbers: readonly Told[] = [0, 1, 2, 3, 5, 10, 30, 100, 1601].map((one) => [String(one), one]);
const [MOST_CASES, MOST_WAYS, MOST_RESULTS, MOST_LETTERS] = [320, 16, 5, 160];
const MOST_TYPES = 12;
/** So many stars of a piece are told. */
const MOST_STARS = 30;
/** Of a table's rows these: what is added at its end changes nothing here. */
const ROWS = [0, 1, 4, 12];

const placesOfLines = Object.values(equipLines).flatMap(({ first }) => [first, first + 1, first + 2].map((one): Told => [String(one), one]));

const piecesOf = new Map<number, ReadonlyMap<number, unknown>>();
function gearOf(name: string, rank: number, grown: number, level = rank): Told {
  const known = piecesOf.get(rank);
  const worn = known ?? new Map(itemTypes.rows().flatMap((row) => (row.equipposition && row.rank === rank ? [[row.equipposition, row] as const] : [])));
  if (!known) piecesOf.set(rank, worn);
  const gear = {
    growth: () => ({ param1: grown, param2: grown }), worn: (position: number) => worn.get(position), meets: () => rank > 1, isActivated: () => rank > 1,
    owner: { level: level * 100, realm: level, rebirth: 10 * level, gm: level }, bodyLevel: () => level, counted: () => level,
  };
  return [name, gear as unknown as Gear];
}

/** So far all that he has grows. */
const [MOST_GROWN, MOST_TURNS] = [130, 12];

/** From which level of all that he has on a rule about somebody's gear says something else, for the first that it is asked about besides. */
function turnsOf(rule: Rule, parameters: readonly string[], way: readonly (readonly Told[])[]): string {
  const at = parameters.indexOf('gear');
  if (at < 0) return '';
  const all = Array.from({ length: MOST_GROWN }, (_, level) => gearOf(String(level), 4, level, level));
  const [, ...turns] = resultsOf(rule, way.map((values, i) => (i === at ? all : values.slice(0, 1))));
  if (!turns.length) return '';
  return ` · turns ${turns.length > MOST_TURNS ? sumOf(turns) : `at ${turns.map((told) => told.split(': ')[0].split(', ').at(-1)).join(' ')}`}`;
}

const columnsOf = new Map<string, ReadonlySet<string>>();

/** Rows of the first table that has all of these columns: of one that the rule's own module reads, where there is any. */
function rowsWith(columns: readonly string[], own: readonly string[]): readonly Told[] {
  const tables = Game.jsons as unknown as Record<string, Rows>;
  for (const [table, rows] of [...own.flatMap((name) => (tables[name] ? [[name, tables[name]] as const] : [])), ...Object.entries(tables)]) {
    let known = columnsOf.get(table);
    if (!known) columnsOf.set(table, (known = new Set(Object.values(rows).slice(0, 50).flatMap((row) => Object.keys(row ?? {})))));
    if (!columns.every((column) => known.has(column))) continue;
    const all = Object.values(rows);
    const shown = new Set(all.filter((_row, at) => ROWS.includes(at)));
    // Where rows are of several types, rules mostly go by them.
    if (own.includes(table))
      for (const type of [...new Set(all.map((row) => row.type))].slice(0, MOST_TYPES)) {
        // The first one may stand for the type itself.
        const [first, next = first] = all.filter((row) => row.type === type);
        shown.add(next);
      }
    return [...shown].map((row) => [`${table} ${String(row.id)}`, row]);
  }
  return [];
}

function isList(rule: Rule): boolean {
  try {
    return typeof (rule as () => unknown)() === 'object';
  } catch {
    return false;
  }
}

/** Parameters of a function without those that may be left out: `{ a, b }`, `gear`. */
function parametersOf(rule: Rule): string[] {
  const source = String(rule).replace(/^(async )?(function\s*)?\w*(?=\()/, '');
  const found = [''];
  let depth = 0;
  for (const letter of source.startsWith('(') ? source.slice(1) : source.split('=>')[0]) {
    if (depth === 0 && letter === ')') break;
    if ('([{'.includes(letter)) depth += 1;
    if (')]}'.includes(letter)) depth -= 1;
    if (depth === 0 && letter === ',') found.push('');
    else found[found.length - 1] += letter;
  }
  const { asks } = rule as { asks?: number };
  if (asks !== undefined) return found.map((one) => one.trim()).slice(0, asks);
  // A list stands without being asked for more; else the one parameter that may be left out is tried, too.
  return !rule.length && isList(rule) ? [] : found.map((one) => one.trim()).filter(Boolean).slice(0, rule.length || 1);
}

/** What is no row of any table: its members have numbers that differ, or there are none. */
const madeUp = (columns: readonly string[]): readonly Told[] => [
  ...[2, 5].map((one): Told => [`made up ${one}`, Object.fromEntries(columns.map((column, i) => [column, one + i]))]),
  ['with nothing in it', {}],
];

/** Frozen: what writes into them is no rule. */
const lists: readonly Told[] = [['nothing', Object.freeze([])], ['1 2 3', Object.freeze([1, 2, 3])], ['many', Object.freeze([9, 0, 30, 4, 0, 12])]];
const texts: readonly Told[] = [
  ['no text', ''],
  ['prizes', '5*30,960000010*2|4*7'],
  ['numbers', '3|20|100'],
  ['a range', '2-40'],
  ['a word', 'Lạc Hồng'],
  ['places', '%1 · %2 · %3'],
];
const answers: readonly Told[] = [['yes', () => true], ['no', () => false], ['grown', () => ({ star: 12, level: 4, process: 1, skills: 1 })]];
/** Who asks about several is told so of some of them, too. */
const ofSome: readonly Told[] = [...answers, ['every other', (one: unknown) => Number(one) % 2 === 1]];

/** What stands for a record of anything: each of its members is a number of its own, which nothing else in it has. */
const anyRecord = (least: number): object =>
  new Proxy(
    {},
    {
      get: (_none, name) =>
        typeof name === 'string' && !/^(then|toJSON|length)$/.test(name)
          ? least + ([...name].reduce((sum, letter) => 7 * sum + letter.charCodeAt(0), 0) % 11)
          : undefined,
    },
  );
/** Whom a rule tells what there is, a type and a value at a time. */
const added: unknown[] = [];
const adding: readonly Told[] = [['', (...values: unknown[]) => void added.push(values)]];
/** A low level of everything. */
const twos: object = new Proxy({}, { get: (_none, name) => (typeof name === 'string' && !/^(then|toJSON|length)$/.test(name) ? 2 : undefined) });
const records: readonly Told[] = [['twos', twos], ...[0, 10, 1000].map((least): Told => [`from ${least}`, anyRecord(least)])];

/** One of each family, and a piece for each of some places. */
export function items(): Told[] {
  const rows = itemTypes.rows();
  const types = [
    ...Object.values(itemFamilies).map((ranges) => rows.find(({ id = 0 }) => inRanges(ranges, id))),
    ...placesOfLines.filter((_, i) => i % 5 === 0).map(([, at]) => rows.find(({ equipposition }) => equipposition === at)),
  ];
  return types.flatMap((row, i) => (row ? [[String(row.id), Object.assign(Item.fromTypeId(row.id!, i % 7), { id: i + 1 })]] : []));
}

/** Whose ids a parameter names. */
const tablesOf: Readonly<Record<string, string | undefined>> = {
  look: 'skinunreal', title: 'title', beast: 'rareanimalstype', treasure: 'magicweapontype', skill: 'magiceffecttype', task: 'task', boss: 'configboss',
  monster: 'monstertype', map: 'map', vein: 'vlchangeshapespiritroot',
};
const MOST_IDS = 8;

/** Some of a table's ids, from all over it. */
function idsIn(table: string): Told[] {
  const ids = Object.keys((Game.jsons as unknown as Record<string, Rows | undefined>)[table] ?? {});
  const step = Math.ceil(ids.length / MOST_IDS);
  return ids.filter((_, i) => i % step === 0).map((id) => [id, Number(id)]);
}

/** What a parameter may be, the likeliest first. */
function tellingFor(parameter: string, own: readonly string[]): readonly (readonly Told[])[] {
  if (/^(item|material)$/.test(parameter)) return [items()];
  if (parameter === 'add') return [adding];
  if (parameter === 'row' && own.length) return own.map((table) => rowsWith(['id'], [table]));
  const table = tablesOf[parameter.replace(/(Id|Type)$/, '')];
  if (table) return [idsIn(table), numbers, records];
  if (/^(own|who|record|row|info|step|next|one|other|entry|state|goods|offer|member|pack)$/.test(parameter)) return [numbers, records, answers];
  if (parameter.startsWith('{')) {
    const columns = parameter.slice(1, parameter.lastIndexOf('}')).split(',').map((one) => one.trim().split(/[\s:=]/)[0]).filter(Boolean);
    return [[...rowsWith(columns, own), ...madeUp(columns)]];
  }
  if (parameter === 'gear') return [[gearOf('bare', -1, 0), gearOf('worn', 1, 0), gearOf('grown', 4, 9)]];
  if (parameter === 'piece')
    return [
      placesOfLines
        .slice(0, 5)
        .flatMap(([, at]) => itemTypes.rows().find(({ equipposition }) => equipposition === at) ?? [])
        .map((row) => [String(row.id), row]),
    ];
  if (parameter === 'line') return [Object.entries(equipLines)];
  if (parameter === 'position') return [placesOfLines, numbers];
  if (/^(is|has|can)[A-Z]|Of$|^(owns|has|knows|wears)$/.test(parameter)) return [ofSome, numbers];
  return parameter.startsWith('[') ? [lists] : [numbers, lists, texts, answers];
}

type Rule = (...values: never[]) => unknown;

/** What it gives may hold rules, too. */
const ruleIn = (rule: Rule, depth: number): string => `(${(depth > 1 && rule.length === 1 && tellingResults(rule)) || 'rule'})`;

export function plain(value: unknown, depth = 3): string {
  if (typeof value === 'string') return value.length > 30 ? `${value.slice(0, 30)}…` : value;
  if (value === undefined) return 'nothing';
  if (typeof value !== 'object' || value === null) return typeof value === 'function' ? ruleIn(value as Rule, depth) : String(value);
  if (value instanceof Item) return `item ${value.itemTypeId}`;
  if (!depth) return '…';
  const { id } = value as { id?: number };
  if (id && Object.keys(value).length > 5) return `row ${id}`;
  const all = value instanceof Map || value instanceof Set ? [...value] : value;
  return Array.isArray(all)
    ? `[${all
        .slice(0, 12)
        .map((one) => plain(one, depth - 1))
        .join(' ')}]`
    : `{${Object.entries(all)
        .filter(([, one]) => one !== undefined)
        .slice(0, 12)
        .map(([name, one]) => `${name} ${plain(one, depth - 1)}`)
        .join(', ')}}`;
}

/** Stands for what a rule asks of others: each answer is two, or a record of anything. */
export const world: object = new Proxy(() => 0, {
  get: (_none, name) => (name === Symbol.toPrimitive ? () => 2 : typeof name === 'symbol' || name === 'then' ? undefined : world),
  apply: () => Object.assign(Object(2) as object, { star: 12, level: 4, process: 1, skills: 1 }),
});

/**
 * Where it says something else than before; of what is too much for a line a sum. Nothing where it always says the same, or takes something else.
 * `tables`: those of its file; `ids`: what it is asked about first.
 */
export function tellingResults(rule: Rule, { tables = [], ids }: { tables?: readonly string[]; ids?: readonly number[] } = {}): string | undefined {
  let ways: (readonly Told[])[][] = [[]];
  const parameters = parametersOf(rule);
  const about = ids?.length ? parameters.findIndex((one) => one !== 'add') : -1;
  for (const [i, parameter] of parameters.entries()) {
    const telling = i === about && !parameter.startsWith('{') ? [ids!.map((id): Told => [String(id), id])] : tellingFor(parameter, tables);
    ways = ways.flatMap((way) => telling.map((values) => [...way, values]));
  }
  for (const way of ways.slice(0, MOST_WAYS)) {
    const told = resultsOf(rule, way);
    if (told.length > (parameters.length ? 1 : 0)) return inALine(told) + turnsOf(rule, parameters, way);
  }
  return undefined;
}

function resultsOf(rule: Rule, way: readonly (readonly Told[])[]): string[] {
  let cases: Told[][] = [[]];
  for (const values of way) cases = cases.flatMap((one) => values.map((value) => [...one, value]));
  const told: string[] = [];
  let last = '';
  for (const one of cases.slice(0, MOST_CASES)) {
    try {
      added.length = 0;
      const answer = rule(...(one.map(([, value]) => value) as never[]));
      const result = plain(answer === undefined && added.length ? added : answer);
      // It takes something else.
      if (/NaN|undefined/.test(result)) continue;
      const names = one.flatMap(([name]) => name || []).join(', ');
      if (result !== last) told.push(names ? `${names}: ${result}` : result);
      last = result;
    } catch {
      // So it does here.
    }
  }
  return told;
}

/** A collection, or what makes one for somebody's gear. */
function collectionIn(value: unknown): CollectionForm | undefined {
  const isForm = (one: unknown): one is CollectionForm => typeof one === 'object' && one !== null && 'rows' in one && ('steps' in one || 'brings' in one);
  if (isForm(value)) return value;
  if (typeof value !== 'function' || value.length > 1 || /^class/.test(String(value))) return undefined;
  for (const given of [gearOf('grown', 4, 9)[1], () => false]) {
    try {
      const made = (value as Rule)(given as never);
      if (isForm(made)) return made;
    } catch {
      // It takes something else.
    }
  }
  return undefined;
}

/** The collection that a name stands for, or those of several lines, each beside other facts. */
export function collectionsIn(name: string, value: unknown): [name: string, form: CollectionForm][] {
  const form = collectionIn(value);
  if (form) return [[name, form]];
  const lines = typeof value === 'object' && value !== null ? Object.entries(value as Record<string, { form?: unknown } | undefined>) : [];
  return lines.flatMap(([line, facts]) => {
    const own = collectionIn(facts?.form);
    return own ? [[`${name}.${line}`, own]] : [];
  });
}

/** Of what else somebody has of one, some collections ask. */
const GROWN = { process: 0, eaten: 1, pellet1: 1, pellet2: 1, skill: 1, skills: 1 };

/** What each star of some of a collection costs, from owning it on, and what it brings. */
export function growthIn(form: CollectionForm): string {
  const all = form.rows.rows();
  return inALine(ROWS.flatMap((at) => all[at] ?? []).flatMap((row) => {
    const first = firstStar(form, row.id);
    return Array.from({ length: Math.min(MOST_STARS, Math.max(0, topOf(form, row) - first) + 1) }, (_, i) => {
      const star = first + i;
      const gains: string[] = [];
      try {
        addGains(form, row.id, { ...GROWN, star } as never, (type, value) => void gains.push(`${type} ${value}`), () => ({ ...GROWN, star: 1 }) as never);
      } catch {
        // It goes by what else the player has.
      }
      const price = priceOf(form, row.id, i ? ({ ...GROWN, star: star - 1 } as never) : undefined).map(({ item, num }) => `${item}*${num}`);
      return `${row.id}, ${star}: ${price.join()} [${gains.join(' ')}]`;
    });
  }));
}

function inALine(told: readonly string[]): string {
  const shown = told.slice(0, MOST_RESULTS).join(' | ');
  if (told.length <= MOST_RESULTS && shown.length <= MOST_LETTERS) return shown;
  return `${shown.slice(0, MOST_LETTERS)} … ${told.length} in all, ${sumOf(told)}`;
}


/** Stands for what has no place in a line. */
export const sumOf = (parts: readonly string[]): string => createHash('sha1').update(parts.join()).digest('hex').slice(0, 6);
