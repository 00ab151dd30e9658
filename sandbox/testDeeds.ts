import { readdirSync, readFileSync } from 'node:fs';
import { ActorLook } from '#game/actors/ActorLook';
import { ActorManager } from '#game/actors/ActorManager';
import { TestSource } from '#game/actors/testWorld';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { published } from '#game/data/published';
import { testGame, wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { itemTypes } from '#game/items/itemTables';
import { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import * as featureMaps from '#game/map/featureMaps';
import type { MapForm } from '#game/map/mapForm';
import { Dots } from '#game/module/Dots';
import { features } from '#game/module/features';
import { Hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleManager } from '#game/module/ModuleManager';
import { Commander } from '#game/net/Commander';
import { CommandHandler } from '#game/net/CommandHandler';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { ScreenStates } from '#game/ui/screenSamples';
import { addScreens } from '#game/ui/testScreens';
import type { Scripts } from './testKnown';
import { type Cell, Memory } from './testMemory';
import { type Deed, forget, isTimer, keepListeners, leftBehind, outcomesOf, plain, tell, told, watchAll } from './testOutcomes';
import { anyRecord, items, OPENED, sumOf } from './testRules';

/*
 * What comes of all that features, their parts and the game's logics can be asked to do. Each deed is tried with a few telling values, in each state of the
 * player; whatever it changes is undone before the next one.
 */

type Owner = Record<string, unknown>;

// ---- the game

const files = import.meta.glob<object>(['../modules/*/*.ts', '../code/game/*/*.ts', '!../code/game/ui/*.ts', '!**/{test*,*.test,samples,screenSamples}.ts'], {
  eager: true,
});
const samples = import.meta.glob<{ states?: ScreenStates }>('../modules/*/samples.ts', { eager: true });
const CITY = 1101;

/** A player on the map of the city, with all features; no server answers. */
function beginGame(scripts: Scripts, tables: object): readonly (readonly [name: string, owner: object])[] {
  testGame({ ...tables });
  Object.defineProperty(Game.jsons, 'getMonsterLocation', { value: () => null });
  addScreens();
  const modules = new ModuleManager();
  modules.setSources(features);
  for (const name of Object.keys(scripts)) modules['entries'].set(name, { state: 'loaded', waiting: [], screens: 'loaded', waitingForScreens: [] });
  Common.moduleMgr = modules;
  Common.actorManager = new ActorManager();
  Game.commander = new Commander();
  Game.commander.initCommands();
  Object.assign(Game.assetLoad, { loadActor: () => new TestSource('') });
  Object.assign(Game, { trace() {} });
  Object.assign(Game.player, { id: 93, level: 300, playerName: 'Vân', profession: 11, posX: 20, posY: 30 });
  Object.assign(Logics.commonLogic, { realmlevel: 4, gmlev: 3 });
  Object.assign(Common.timMgr, { serverTimeZone: 420, serverTime: Date.now(), openServerTime: OPENED });
  watchAll(files);
  Object.assign(Logics.mapLogic, { _player: Logics.storyLogic.creatOwn(), _mapId: CITY });
  for (const { module } of Object.values(scripts)) module.initModule();
  equip();
  keepListeners();
  const logics = Object.entries(Logics as unknown as Record<string, object>).filter(([, logic]) => typeof logic === 'object');
  return [...Object.entries(scripts).map(([name, { module }]) => [name, module] as const), ...logics, ['player', Game.player]];
}

/** One thing of each family lies in his pack, and of most places he wears a piece. */
function equip(): void {
  for (const [, item] of items()) Logics.itemLogic.itemPack.put(item as Item);
  const types = new Map<number, number>();
  for (const { id = 0, equipposition = 0, rank = 0 } of itemTypes.rows()) if (rank === 1 && equipposition % 4) types.set(equipposition, id);
  types.delete(0);
  for (const type of types.values()) wear(type);
}

// ---- how he and the features may stand

interface State {
  name: string;
  begin(): void;
  /** Whom alone it concerns. */
  feature?: string;
}

/** Of everything he has this much. */
const PLENTY = 9999;
let held = PLENTY;

/** What is no amount, nor is a larger number, and what lists hold from the start. */
const LEAST_ID = 1000;
const isNoAmount = /(?<!occasions)\.\d+\.|\.(icon|fun|type|sort|form|task|moment|interesting|id|kind)$|(Ms|At|Id|ID|Time|Timer|Clock)$/;

/** The first one is the usual one; the first two find out with what each deed is asked. */
function* statesOf(scripts: Scripts, memory: Memory): Generator<State> {
  const { itemPack } = Logics.itemLogic;
  const { countOf } = itemPack;
  itemPack.countOf = (type) => held || countOf.call(itemPack, type);
  const own = memory.cells.filter(({ path }) => path.slice(0, path.indexOf('.')) in scripts);
  const change = (isMeant: (cell: Cell) => boolean, to: (value: unknown) => unknown): void => {
    for (const cell of own) if (isMeant(cell)) memory.write(cell, to(cell.value));
  };
  const enrich = (): void => {
    held = PLENTY;
    Object.assign(Game.player, { baseemoney: 1e7, emoney2: 1e7, gangCon: 1e6, tongbao: 1e6, blackDiamond: 1e6, boughtPackCells: 100 });
  };
  const keep = (amount: number): void => {
    enrich();
    change(({ path, value }) => typeof value === 'number' && value < LEAST_ID && !isNoAmount.test(path), () => amount);
  };
  const state = (name: string, more: () => void = () => {}, amount = 1): State => ({ name, begin: () => (keep(amount), more()) });
  const on = (map: number) => () => void Object.assign(Logics.mapLogic, { _mapId: map });
  yield state('');
  yield { name: 'new', begin: enrich };
  yield state('two', undefined, 2);
  yield state('much', undefined, 99);
  const spend = (): void => { held = 0; Object.assign(Game.player, { baseemoney: 0, emoney2: 0, gangCon: 0, tongbao: 0, blackDiamond: 0 }); };
  yield state('poor', spend);
  yield state('full', () => { Game.player.boughtPackCells = -PLENTY; });
  yield state('one', () => { held = 1; });
  yield state('known', publish);
  yield state('beginner', () => { Game.player.level = 1; Object.assign(Logics.commonLogic, { realmlevel: 0, gmlev: 0 }); });
  yield state('turned', () => change(({ value }) => typeof value === 'boolean', (value) => !value));
  for (const [feature, forms] of Object.entries(featureMaps as Record<string, Record<string, MapForm>>)) {
    const [first] = Object.values(forms)[0].maps;
    const enter = on(typeof first === 'number' ? first : first[0]);
    yield { ...state('on its map', enter), feature };
    // Who is there has paid, perhaps with his last.
    yield { ...state('there with nothing left', () => (enter(), spend())), feature };
  }
  for (const [path, { states = {} }] of Object.entries(samples))
    for (const [name, begin] of Object.values(states).flatMap((some) => Object.entries(some)))
      yield { name, feature: path.split('/').at(-2), begin: () => (enrich(), quietly(begin)) };
}

/** Features have told each other something of all that they tell, and no two numbers are alike. */
function publish(): void {
  const numbers = anyRecord(1) as Record<string, number>;
  for (const [name, { start }] of Object.entries(published)) {
    const before: unknown = start();
    const isMap = typeof before === 'object' && before !== null && !Array.isArray(before);
    const now =
      typeof before === 'number'
        ? numbers[name]
        : isMap
          ? Object.fromEntries(KNOWN.map((id) => [id, anyRecord(id)]))
          : before === undefined
            ? anyRecord(1)
            : before;
    quietly(() => Object.assign(Logics.commonLogic, { [name]: now }));
  }
}
const KNOWN = [1, 2, 3, 5, 10, 101];

function quietly(run: () => unknown): void {
  try {
    run();
  } catch {
    // It needs more than there is here.
  }
}

// ---- with what it is asked

const root = new URL('..', import.meta.url).pathname;
type Row = Readonly<Record<string, unknown>>;
type Rows = Readonly<Record<string, Row>>;
type Given = readonly [name: string, value: unknown];

const [MOST_TABLES, MOST_DEPTH] = [6, 3];

/** The tables that a feature reads. */
function tablesOf(feature: string): Rows[] {
  const folder = `${root}modules/${feature}`;
  if (!(feature in features)) return [];
  const sources = readdirSync(folder).filter((file) => /(?<!test|samples)\.ts$/.test(file)).map((file) => readFileSync(`${folder}/${file}`, 'utf8'));
  const names = new Set(sources.flatMap((source) => [...source.matchAll(/\btable(?:<\w+>)?\('(\w+)'/g)].map(([, name]) => name)));
  const tables = Game.jsons as unknown as Readonly<Record<string, Rows | undefined>>;
  return [...names].flatMap((name): Rows[] => (tables[name] ? [tables[name]] : [])).slice(0, MOST_TABLES);
}

/** The lists that it keeps of things with numbers: bosses, offers. */
function listsOf(owner: object, depth = MOST_DEPTH): Rows[] {
  const values = owner instanceof Map ? [...owner.values()] : Object.values(owner);
  const all = values.filter((one): one is Row => typeof one === 'object' && one !== null);
  if (all.length > 1 && all.length === values.length && all.every(({ id }) => Number.isInteger(id)))
    return [Object.fromEntries(all.map((one) => [one.id, one]))];
  const isOpen = (one: object): boolean => Array.isArray(one) || one instanceof Map || Object.getPrototypeOf(one) === Object.prototype;
  return depth ? all.filter(isOpen).flatMap((one) => listsOf(one, depth - 1)) : [];
}

/** It is asked for a page. */
const leads = /^\w+\((page|tab|fun)\b/;

/** The last page of its window, by its function: the first is where it opens by itself. */
function pageOf(owner: object): Rows[] {
  const funs = Object.values(owner).flatMap((one: unknown) => (one instanceof Hub ? one.pages.flatMap(({ fun }) => fun ?? []) : []));
  return funs.slice(-1).map((id) => ({ [id]: { id } }));
}

const listUses = /^(length|map|filter|find|some|every|includes|slice|join|entries|forEach|flatMap|reduce|at|splice)$/;
const textUses = /^(replace\w*|split|trim|startsWith|toLowerCase|match\w*)$/;
const itemUses = /^(itemTypeId|equipposition|isEquip\w*|amount|typeData|position)$/;

/** Where it says something else from an amount on: that amount, and what is just below it. */
const limitsIn = (source: string): number[] =>
  [...source.matchAll(/[<>]=? ([\d_.]+)/g)].flatMap(([, number]) => {
    const limit = Number(number.replaceAll('_', ''));
    return limit > 2 ? [limit - 1, limit, limit + 1] : limit > 0 && limit < 1 ? [limit / 2, limit] : [];
  });
/** Each of its members is this one. */
const allOf = (amount: number): object =>
  new Proxy({}, { get: (_none, name) => (typeof name === 'string' && !/^(then|toJSON|length)$/.test(name) ? amount : undefined) });

const numbered = (numbers: readonly number[]): Given[] => [...new Set(numbers)].map((one) => [String(one), one]);
let pack: readonly Given[] = [];

function rowsWith(columns: readonly string[], tables: readonly Rows[]): Given[] {
  for (const table of tables) {
    const all = Object.values(table);
    if (!all.length || !columns.every((column) => all.slice(0, 20).some((row) => column in row))) continue;
    return [all[0], all[Math.floor(all.length / 2)], all.at(-1)!].map((row) => [`row ${String(row.id)}`, row]);
  }
  return [];
}

/** What a parameter may be, by what is done with it. */
function valuesFor(parameter: string, source: string, tables: readonly Rows[]): readonly Given[] {
  const [name] = parameter.split('=').map((one) => one.trim());
  const uses = parameter.startsWith('{')
    ? parameter.slice(1, parameter.lastIndexOf('}')).split(',').map((one) => one.trim().split(/[\s:=]/)[0]).filter(Boolean)
    : [...source.matchAll(new RegExp(`(?<![.\\w])${name.replace(/\W/g, '')}\\??\\.(\\w+)`, 'g'))].map(([, use]) => use);
  if (!parameter.startsWith('{') && new RegExp(`(?<![.\\w])${name.replace(/\W/g, '')}(\\?\\.)?\\(`).test(source.slice(source.indexOf('{'))))
    return [['()', () => tell(CALLS_BACK)]];
  if (uses.some((use) => textUses.test(use))) return [['LạcHồng', 'LạcHồng'], ['12', '12']];
  if (/(items|pieces|equips|gear)$/i.test(name)) return [['[items]', pack.map(([, item]) => item)], ['[]', []]];
  if (uses.some((use) => listUses.test(use)) || name.startsWith('...') || name.startsWith('[')) return [['[1 2]', [1, 2]], ['[]', []]];
  if (uses.some((use) => itemUses.test(use)) || /^(item|equip|piece)$/i.test(name)) return pack;
  const limits = limitsIn(source);
  if (uses.length) return [...rowsWith(uses, tables), ['record', anyRecord(1)], ...limits.map((limit): Given => [`all ${limit}`, allOf(limit)])];
  if (/^(is|has|can)[A-Z]|^(tell|yes|silent|show|toggle|again|on|agrees)$/.test(name)) return [['true', true], ['false', false]];
  if (/text|name|word|message|content|notice|title/i.test(name)) return [['LạcHồng', 'LạcHồng']];
  const ids = tables.flatMap((table) => { const all = Object.keys(table).map(Number); return [all[0], all[Math.floor(all.length / 2)]]; });
  return numbered([1, 2, 3, 0, ...ids.filter((id) => id > 2), ...limits]);
}

function parametersOf(source: string): string[] {
  const found = [''];
  let depth = 0;
  for (const letter of source.slice(source.indexOf('(') + 1)) {
    if (depth === 0 && letter === ')') break;
    if ('([{'.includes(letter)) depth += 1;
    if (')]}'.includes(letter)) depth -= 1;
    if (depth === 0 && letter === ',') found.push('');
    else found[found.length - 1] += letter;
  }
  return found.map((one) => one.trim()).filter(Boolean);
}

const MOST_CASES = 12;
/** Of as many as one likes these. */
const SEVERAL = ['first', 'second', 'third'];
const CALLS_BACK = 'calls back';
function casesFor(deed: Deed, tables: readonly Rows[]): Case[] {
  const source = String(deed);
  const given = parametersOf(source)
    .flatMap((one) => (one.startsWith('...') ? SEVERAL : one))
    .map((one, at) => valuesFor(one, source, tables).filter(([, value]) => !at || value !== 0));
  // Each is another one than its neighbour: who takes one for the other is told. A step of 0 would have no end.
  return Array.from({ length: Math.min(MOST_CASES, Math.max(1, ...given.map((one) => one.length))) }, (_, i) => {
    const chosen = given.map((one, at) => one[(i + at) % one.length]);
    return { given: chosen.map(([name]) => name).join(', '), values: chosen.map(([, value]) => value), outcomes: new Map(), answers: new Map() };
  });
}

// ---- who is asked

const commonDeeds = new Set([...Object.getOwnPropertyNames(LogicBase.prototype), ...Object.getOwnPropertyNames(ModuleBase.prototype)]);
const isNoDeed = /^(_?on[A-Z]|constructor|execute)/;
const isPart = (value: unknown): value is Owner =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && Object.getPrototypeOf(value) !== Object.prototype &&
  ![ActorLook, Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub, Map, Set, ModuleBase, LogicBase].some((kind) => value instanceof kind);

const isDeed = (value: unknown): value is Deed => typeof value === 'function' && !/^class|\[native code\]/.test(String(value));

/** By methods, and by what was written into it as a function; or with what it takes answers. */
function deedsOf(owner: object, takesAnswers = false): [name: string, deed: Deed][] {
  const found = new Map<string, Deed>(Object.entries(owner).filter((one): one is [string, Deed] => isDeed(one[1])));
  for (let kind = Object.getPrototypeOf(owner) as object; kind && kind !== Object.prototype; kind = Object.getPrototypeOf(kind) as object)
    for (const [name, { value }] of Object.entries(Object.getOwnPropertyDescriptors(kind)))
      if (typeof value === 'function' && !found.has(name)) found.set(name, value as Deed);
  return [...found].filter(([name]) => !commonDeeds.has(name) && (takesAnswers ? /^on[A-Z]/.test(name) : !isNoDeed.test(name)));
}

/** What it answers by itself. */
function gettersOf(owner: object): [name: string, deed: Deed][] {
  const found = new Map<string, Deed>();
  for (let kind = Object.getPrototypeOf(owner) as object; kind && kind !== Object.prototype; kind = Object.getPrototypeOf(kind) as object)
    for (const [name, { get }] of Object.entries(Object.getOwnPropertyDescriptors(kind)))
      if (get && !found.has(name)) found.set(name, () => get.call(owner) as unknown);
  return [...found];
}

/** What every handler can do, and what reads answers. */
const isSpeech = /^(_|read|told|tell|interect|isInter|queue|build|join|send$|sendNumbers|ask$|act$|request$|actsOf|commands|answers|actions)/;

const partsOf = (feature: object): [name: string, part: object][] => Object.entries(feature).filter((one): one is [string, Owner] => isPart(one[1]));

/** Whom a strange number may keep busy for ever. */
const isEndless = /while \(|for \(let|listOf|repeat\(|new Array/;
/** Where the game itself begins, loads, draws and speaks to the server. */
const isNoDomain = /\/(main|net|ui|managers|module|cache|actors|index|opens|\w*(Proxy|Records|EName|StringTable))(\/|\.ts$)/;

/** What files hand over besides: functions, and things that can do something, by the feature or domain that they belong to. */
function* loose(): Generator<[feature: string, name: string, owner: object]> {
  for (const [path, file] of Object.entries(files)) {
    const [, domain, name] = /(\w+)\/(\w+)\.ts$/.exec(path)!;
    const feature = path.startsWith('../modules') ? domain : `game/${domain}`;
    if (isNoDomain.test(path)) continue;
    const deeds = Object.fromEntries(Object.entries(file).filter(([, one]) => isDeed(one) && !isEndless.test(String(one))));
    if (Object.keys(deeds).length) yield [feature, name, deeds];
  }
}

// ---- what comes of it

const [MOST_CHANGES, MOST_KINDS] = [5, 3];
/** Counters of questions, and what is worked out again. */
const isOwnWay = /\.(run|known\w*|isStale|stale|told\w*|trigger)$/i;

const MOST_LISTED = 20;
const isFact = (value: unknown): boolean => typeof value !== 'object' && typeof value !== 'function' && !isTimer(value);
const isShortList = (value: unknown): boolean => Array.isArray(value) && value.length < MOST_LISTED && value.every(isFact);

/** What has become of him, of the feature, and of what it publishes. */
function changeWords(feature: string, path: string, now: unknown, before: unknown): string[] {
  const [, owner, rest] = /^(commonLogic\.values|[^.]*)\.(.*)$/.exec(path) ?? [];
  const isOwn = [feature, 'commonLogic.values'].includes(owner);
  if (rest === lent || isOwnWay.test(path) || !(isFact(now) ? isOwn || owner === 'player' : isOwn && isShortList(now)) || plain(now) === plain(before))
    return [];
  return [`${rest} = ${plain(now)}`];
}

/** Something that somebody can be asked, and what came of it in each state. */
interface Asked {
  feature: string;
  module: object;
  owner: object;
  name: string;
  deed: Deed;
  cases: Case[];
  /** Who only speaks to the server tells what nobody else has asked for. */
  isRequest?: true;
}

interface Case {
  given: string;
  values: unknown[];
  outcomes: Map<string, string>;
  answers: Map<string, string>;
}

/** What comes of deeds, and what features answer. */
export function tellDeeds(scripts: Scripts, tables: object): { deeds: string[]; answers: string[] } {
  const owners = beginGame(scripts, tables);
  const memory = new Memory(owners);
  pack = items().filter((_, i) => i % 8 === 0).map(([name, item]) => [`item ${name}`, item]);
  const all = owners.flatMap(([feature, module]): Asked[] => {
    const own = [...listsOf(module).slice(0, MOST_TABLES), ...tablesOf(feature)];
    const page = pageOf(module);
    return [['', module] as const, ...partsOf(module)].flatMap(([part, owner]) =>
      [...deedsOf(owner), ...(feature in scripts ? gettersOf(owner) : [])].map(([name, deed]) => ({
        feature,
        module,
        owner,
        name: `${feature}.${part && `${part}.`}${name}`,
        deed,
        cases: casesFor(deed, leads.test(String(deed)) ? [...page, ...own] : own),
      })),
    );
  });
  for (const [feature, name, owner] of loose()) {
    const own = tablesOf(feature);
    const module = scripts[feature]?.module ?? owner;
    for (const [deed, run] of deedsOf(owner)) all.push({ feature, module, owner, name: `${feature}.${name}.${deed}`, deed: run, cases: casesFor(run, own) });
  }
  const speakers = [
    ...Object.entries(scripts).flatMap(([feature, { module }]) =>
      Object.entries(module).map(([part, one]) => [feature, `${feature}.${part}`, module, one] as const),
    ),
    ...Object.entries(Game.commander).map(([name, one]) => ['commander', `commander.${name}`, one as object, one as unknown] as const),
  ];
  for (const [feature, path, module, owner] of speakers) {
    if (!(owner instanceof CommandHandler)) continue;
    for (const [name, deed] of deedsOf(owner).filter(([one]) => !isSpeech.test(one)))
      all.push({ feature, module, owner, name: `${path}.${name}`, deed, cases: casesFor(deed, []).slice(0, 1), isRequest: true });
  }
  let known = 0;
  const states = [...statesOf(scripts, memory)];
  const [usual] = states;
  for (const state of states) {
    state.begin();
    const end = memory.settle();
    for (const asked of all) if (!state.feature || state.feature === asked.feature) for (const { values, outcomes, answers } of asked.cases) {
      const [text, answer] = outcomeOf(asked, values, memory);
      if (answer !== undefined && asked.feature in scripts) answers.set(state.name, answer);
      if (text === undefined) continue;
      outcomes.set(state.name, text);
      const again = known || !text ? undefined : secondOf(asked, values, memory);
      if (again !== undefined) outcomes.set('again', again);
    }
    end();
    known += 1;
    if (known === 2) for (const asked of all) asked.cases = [...new Set([...tellingCases(asked.cases, 'outcomes'), ...tellingCases(asked.cases, 'answers')])];
  }
  usual.begin();
  const end = memory.settle();
  for (const asked of all) if (!asked.isRequest) for (const one of asked.cases) {
    const needs = needsOf(asked, one, memory);
    if (needs) one.outcomes.set('enough', needs);
  }
  end();
  const answered = answersIn(states, owners.filter(([feature]) => feature in scripts), memory);
  return { deeds: [...linesOf(all, 'outcomes', ofDeed), ...linesOf(answered, 'outcomes', inState)], answers: linesOf(all, 'answers', ofQuestion) };
}

/** What comes of answers while a feature stands otherwise than usual: what they bring then is told by another list. */
function answersIn(states: readonly State[], owners: readonly (readonly [feature: string, module: object])[], memory: Memory): Asked[] {
  const all = owners.flatMap(([feature, module]) =>
    [['', module] as const, ...partsOf(module)].flatMap(([part, owner]) =>
      deedsOf(owner, true).map(([name, deed]): Asked => ({
        feature, module, owner, name: `${feature}.${part && `${part}.`}${name}`, deed, cases: casesFor(deed, tablesOf(feature)),
      })),
    ),
  );
  for (const [i, state] of states.entries()) {
    if (i && !state.feature) continue;
    state.begin();
    const end = memory.settle();
    for (const asked of all) if (!i || state.feature === asked.feature) for (const { values, outcomes } of asked.cases) {
      const [text] = outcomeOf(asked, values, memory);
      if (text !== undefined) outcomes.set(state.name, text);
    }
    end();
    if (!i) for (const asked of all) asked.cases = tellingCases(asked.cases, 'outcomes');
  }
  return all;
}

/** What he may have too little of. All else is there in plenty. */
type Means = readonly [name: string, most: number, holds: (amount: number) => void];
const means: Readonly<Record<'poor' | 'beginner', readonly Means[]>> = {
  poor: [
    ...['baseemoney', 'emoney2', 'gangCon'].map((name): Means => [name, 1e6, (amount) => void Object.assign(Game.player, { [name]: amount })]),
    ['of each thing', PLENTY, (amount) => { held = amount; }],
  ],
  beginner: [
    ['level', 300, (level) => void Object.assign(Game.player, { level })],
    ...['realmlevel', 'gmlev'].map((name, i): Means => [name, 4 - i, (amount) => void Object.assign(Logics.commonLogic['values'], { [name]: amount })]),
  ],
};
/** Of this he is given more and less: what he has of it then is no outcome. */
let lent = '';
/** Whatever the numbers are. */
const kindOf = (text = ''): string => text.replace(/\d[\d.]*/g, '#');

/** From how much on it has its usual outcome, where he who has little or is a beginner gets another one. */
function needsOf(asked: Asked, { values, outcomes }: Case, memory: Memory): string {
  const usual = kindOf(outcomes.get(''));
  const needs = (['poor', 'beginner'] as const)
    .flatMap((state) => (kindOf(outcomes.get(state)) === usual ? [] : means[state]))
    .flatMap(([name, most, holds]) => {
      lent = name;
      const isEnough = (amount: number): boolean => {
        holds(amount);
        const [text] = outcomeOf(asked, values, memory);
        held = PLENTY;
        return kindOf(text) === usual;
      };
      if (isEnough(0) || !isEnough(most)) return [];
      let [less, enough] = [0, most];
      while (enough - less > 1) {
        const middle = Math.floor((less + enough) / 2);
        if (isEnough(middle)) enough = middle;
        else less = middle;
      }
      return `${name} ${enough}`;
    });
  lent = '';
  return needs.join(', ');
}

/** What comes of it, or what it answers; nothing where it needs more than there is here. */
function outcomeOf({ feature, module, owner, deed }: Asked, values: unknown[], memory: Memory): [text?: string, answer?: string] {
  let answer: unknown;
  let found: string[] | undefined;
  forget();
  quietly(() => {
    found = outcomesOf(() => {
      answer = deed.apply(owner, values);
      pressAll(answer);
    }, owner, module);
  });
  const said = found && answer !== undefined ? answerWords(answer) : undefined;
  const changes: string[] = [];
  memory.undo((...change) => void changes.push(...changeWords(feature, ...change)));
  // Who answers has called others for that.
  if (answer !== undefined) found = found?.filter((one) => !one.endsWith(CALLS_BACK));
  if (!found || (!found.length && !changes.length && answer !== undefined)) return [undefined, said];
  return [[found.join('; '), changes.slice(0, MOST_CHANGES).join(', ')].filter(Boolean).join(' | '), said];
}

const [MOST_ANSWERED, MOST_DEPTH_TOLD] = [90, 6];

/** Long ones end with a sum. */
function answerWords(answer: unknown): string | undefined {
  const said = deepWords(answer, MOST_DEPTH_TOLD);
  return said === undefined || said.length <= MOST_ANSWERED ? said : `${said.slice(0, MOST_ANSWERED)}… ${sumOf([said])}`;
}

function deepWords(value: unknown, depth: number): string | undefined {
  if (typeof value === 'function') return undefined;
  if (typeof value !== 'object' || value === null || value instanceof Item) return plain(value);
  if (!depth) return '…';
  if (Array.isArray(value)) return `[${value.map((one) => deepWords(one, depth - 1) ?? '').join(' ')}]`;
  if (![Object.prototype, null].includes(Object.getPrototypeOf(value) as null)) return undefined;
  return `{${Object.entries(value)
    .flatMap(([key, one]) => {
      const said = deepWords(one, depth - 1);
      return said === undefined ? [] : `${key} ${said}`;
    })
    .join(', ')}}`;
}

const MOST_PRESSED = 6;

/** What it hands over may hold something to press. */
function pressAll(answer: unknown): void {
  let left = MOST_PRESSED;
  const look = (value: unknown, depth: number): void => {
    if (typeof value !== 'object' || value === null || !depth || !(Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype)) return;
    for (const [name, one] of Object.entries(value)) {
      if (typeof one !== 'function') look(one, depth - 1);
      else if (!one.length && left > 0 && isDeed(one)) {
        left -= 1;
        const before = told.length;
        quietly(() => one.call(value));
        if (told.length > before) told[before] = `${name}: ${told[before]}`;
      }
    }
  };
  look(answer, 4);
}

/** What a quick second time brings, where that is something else; what is asked for but once is not. */
function secondOf({ module, owner, deed }: Asked, values: unknown[], memory: Memory): string | undefined {
  const [first, second] = [0, 1].map((): string[] | undefined => {
    let found: string[] | undefined;
    quietly(() => { found = outcomesOf(() => deed.apply(owner, values), owner, module); });
    return found?.filter((one) => !/ once$|^yes$/.test(one));
  });
  memory.undo();
  forget();
  let twice: string[] = [];
  quietly(() => { twice = leftBehind(() => deed.apply(owner, values)); });
  memory.undo();
  const later = twice.map((one) => `twice ${one}`);
  return second && (later.length || second.join() !== first?.join()) ? [...second, ...later].join('; ') : undefined;
}

type Kind = 'outcomes' | 'answers';

/** Whatever the numbers are, but for an id that it was given. */
const kindWith = (given: string, text: string): string => {
  const ids = given.split(', ').filter((one) => Number(one) >= LEAST_ID);
  return text.replace(/\d+/g, (number) => (ids.includes(number) ? 'its' : '')).trim();
};

/** Of deeds those that differ by more than their numbers, of answers each that is not the one before. */
function tellingCases(cases: readonly Case[], of: Kind): Case[] {
  const kinds = new Map<string, Case>();
  let last = '';
  for (const one of cases) {
    const all = [...one[of].values()].join('\n');
    const kind = of === 'answers' ? `${all === last ? '' : kinds.size}` : kindWith(one.given, all);
    last = all;
    if (kind && one[of].size && !kinds.has(kind)) kinds.set(kind, one);
  }
  return [...kinds.values()].slice(0, of === 'answers' ? MOST_ASKED : MOST_KINDS);
}
const MOST_ASKED = 4;

const [MOST_STATES, MOST_TURNS] = [4, 6];

/** Each with the states that lead to it. */
type Told = readonly (readonly [text: string, states: readonly string[]])[];
const stateWords = (names: readonly string[]): string => `${names.slice(0, MOST_STATES).join(', ')}${names.length > MOST_STATES ? ' …' : ''}`;

/** A line for each outcome. */
const ofDeed = (told: Told): string[] =>
  told.length === 1 && !told[0][0] ? [] : told.map(([text, names]) => `${names[0] ? ` (${stateWords(names)})` : ''}  ${text || '–'}`);

const inState = (told: Told): string[] => ofDeed(told).slice(told[0][1][0] ? 0 : 1);

/** All that is answered in one line. */
function ofQuestion(told: Told): string[] {
  const all = told.map(([text, names]) => (names[0] ? `${stateWords(names)}: ${text}` : text));
  return [`  ${all.slice(0, MOST_TURNS).join(' | ')}${all.length > MOST_TURNS ? ` … ${sumOf(all)}` : ''}`];
}

/** By command and act. */
const requestsIn = (text: string): string[] => text.match(/\b[A-Z]\w+ (?:\{act )?\d+/g) ?? [];

/** What a whole family does alike one member tells. */
function linesOf(all: readonly Asked[], of: Kind, write: (told: Told) => string[]): string[] {
  const lines: string[] = [];
  const known = new Set<string>();
  const asked = new Set(all.flatMap(({ isRequest, cases }) => (isRequest ? [] : cases.flatMap(({ outcomes }) => [...outcomes.values()].flatMap(requestsIn)))));
  const isNew = ({ isRequest }: Asked, one: Case): boolean =>
    !isRequest || (of === 'outcomes' && requestsIn(one.outcomes.get('') ?? '').some((request) => !asked.has(request)));
  const told = all.flatMap((who) =>
    who.cases.filter((one) => isNew(who, one)).map((one) => ({ feature: who.feature, name: `${who.name}(${one.given})`, all: one[of] })),
  );
  for (const { name, feature, all: found } of told.sort((one, other) => (one.name < other.name ? -1 : 1))) {
    const states = new Map<string, string[]>();
    for (const [state, text] of found) states.set(text, [...(states.get(text) ?? []), state]);
    const own = states.size ? write([...states]) : [];
    const like = `${name.slice(name.lastIndexOf('.', name.indexOf('(')))}${own.join('\n').replaceAll(feature, '')}`;
    if (!own.length || known.has(like)) continue;
    known.add(like);
    lines.push(...own.map((line) => `${name}${line}`));
  }
  return lines;
}
