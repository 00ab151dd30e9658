import { Sprite } from '#engine/Sprite';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { homeOf, storeOf } from '#game/items/stores';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { Hub } from '#game/module/hub';
import { FeatureHandler } from '#game/net/FeatureHandler';
import type { XByteArray } from '#game/net/XByteArray';
import { JADE } from '#game/shop/costs';
import { DAY_MS } from '#game/utils/TimeUtils';
import { wordsOf } from './testKnown';
import { sumOf } from './testRules';

/*
 * What answers go by: whatever of the game is read while something answers is noted. Then one thing after the other is changed, and each turn of the answer
 * is told. So nobody has to name what an answer depends on.
 */

export type Amount = number | boolean;
/** A number that an answer may go by. */
export interface Factor {
  name: string;
  get(): Amount;
  set(amount: Amount): void;
}
export type Factors = Map<string, Factor>;

/** Those of the player, the clock and the game. */
const ofWorld: Factors = new Map();
let read: Set<string> | undefined;

/** Which of them are read meanwhile. */
export function readsOf(ask: () => void): ReadonlySet<string> {
  const reads = (read = new Set<string>());
  ask();
  read = undefined;
  return reads;
}

export const factorOf = (name: string, own: Factors): Factor | undefined => own.get(name) ?? ofWorld.get(name);

// ---- Whose reading shows

export const isAmount = (value: unknown): value is Amount => typeof value === 'number' || typeof value === 'boolean';
/** Moments, names of things, and what follows by itself. */
const isNoAmount = /(Ms|Task|Time|Clock|Id|ID)$|^(id|fun|hunt|distributeid|rankId|canGainCount|isStale|isOn|isDescribed|_\w+)$/;
const keepsNone = [Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub, CommonActivityMainData, CommonActivityRewardData];
const isPart = (value: unknown): value is object => typeof value === 'object' && value !== null && !keepsNone.some((kind) => value instanceof kind);
const [DEPTH, IN_A_LIST] = [2, 3];

/** From now on it shows who reads this number. */
export function track(owner: object, key: string, name: string, into: Factors): void {
  let value = Reflect.get(owner, key) as Amount;
  const set = (amount: Amount): void => void (value = amount);
  Object.defineProperty(owner, key, { enumerable: true, configurable: true, get: () => (read?.add(name), value), set });
  into.set(name, { name, get: () => value, set });
}

/** The same of all numbers that somebody keeps, himself or in parts and lists of his. */
export function trackAll(owner: object, into: Factors, { path = '', depth = DEPTH, skip = new Set<string>(), seen = new Set<object>() } = {}): void {
  if (seen.has(owner)) return;
  seen.add(owner);
  for (const [key, { value, writable }] of Object.entries(Object.getOwnPropertyDescriptors(owner)) as [string, PropertyDescriptor][]) {
    if (!writable || isNoAmount.test(key) || skip.has(key) || (Array.isArray(owner) && !(Number(key) < IN_A_LIST))) continue;
    if (isAmount(value)) track(owner, key, path + key, into);
    else if (value instanceof Set) trackMembers(value, path + key);
    else if (into !== ofWorld && isList(value)) trackList(owner, key, path + key);
    else if (depth && isPart(value)) trackAll(value, into, { path: `${path}${key}.`, depth: depth - 1, skip, seen });
  }
}

/** Numbers by their places, or none yet. */
const isList = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && [Array.prototype, Object.prototype].includes(Object.getPrototypeOf(value) as never) &&
  Object.entries(value).every(([place, one]) => /^\d+$/.test(place) && isAmount(one));

/** Whoever reads one of them is noted, also of those that are not there yet. */
function trackList(owner: object, key: string, name: string): void {
  const watched = (list: unknown): unknown => (isList(list) ? new Proxy(list, {
    get(all, place) {
      const value = Reflect.get(all, place) as unknown;
      return typeof place === 'string' && /^\d+$/.test(place) ? single(name, place, (value ?? (Array.isArray(all) ? notYet : undefined)) as Amount) : value;
    },
  }) : list);
  let list = watched(Reflect.get(owner, key));
  const set = (next: unknown): void => void (list = watched(next));
  Object.defineProperty(owner, key, { enumerable: true, configurable: true, get: () => list, set });
}

function trackMembers(all: Set<unknown>, name: string): void {
  const has = all.has.bind(all);
  all.has = (one) => has(one) || Boolean(single(`${name} has`, one));
}

/** What is known of single things: which cards he has, how much he holds of an item, whether a condition is met. */
const singles = new Map<string, Amount>();
let usual = (kind: string, _of: unknown): Amount => Number(kind === 'function');
/** What stands at a place of a list that nothing was told of. */
let notYet: Amount | undefined;
function single(kind: string, of: unknown, known?: Amount): Amount {
  const name = `${kind} ${String(of)}`;
  const isPlaced = arguments.length > 2;
  const get = (): Amount => singles.get(name) ?? (isPlaced ? known! : usual(kind, of));
  read?.add(name);
  const set = (amount: Amount | undefined): void => void (amount === undefined ? singles.delete(name) : singles.set(name, amount));
  if (isPlaced || !ofWorld.has(name)) ofWorld.set(name, { name, get, set });
  return get();
}

function withUsual<T>(kind: string, amount: Amount, run: () => T): T {
  const before = usual;
  usual = (one, of) => (one === kind ? amount : before(one, of));
  const result = run();
  usual = before;
  return result;
}
/** Who has everything holds nothing of a kind meanwhile. */
export const withoutItems = <T>(run: () => T): T => withUsual('held', 0, run);
/** The stores of single lines of gear are full meanwhile. */
export const withFullStores = <T>(run: () => T): T => withUsual(FULL_STORE, 1, run);
const FULL_STORE = 'full store';
export const asksForStores = (run: () => void): boolean => [...readsOf(run)].some((name) => name.startsWith(FULL_STORE));

const [MINUTE_MS, HOUR_MS, ZONE] = [60_000, 3_600_000, 7];
/** The midnight with which events have begun. */
export const BEGIN = Date.UTC(2026, 2, 11, -ZONE);
const clock = { day: 1, hour: 12, "server's day": 10 };
const packedDay = (ms: number): number => Number(new Date(ms + ZONE * HOUR_MS).toISOString().slice(2, 10).replaceAll('-', '')) * 10_000;

/** Noted where somebody asks whether there is room in the pack. */
export const ROOM = 'room';

/** After `testGame`: whatever is read of the player, the clock and the logics shows. */
export function watchWorld(): void {
  const { commonLogic, distributeLogic, itemLogic, messageLogic, rechargeLogic, shopLogic, vipCardLogic } = Logics;
  // Of a value that the player has, too, his own counts.
  trackAll(commonLogic['values'], ofWorld);
  trackAll(Game.player, ofWorld);
  for (const [name, logic] of Object.entries(Logics as object))
    if (logic instanceof LogicBase) trackAll(logic, ofWorld, { path: `${name.replace(/Logic$/, '')}.`, depth: 1 });

  const held = (type: number): number => Number(single('held', type));
  Object.assign(itemLogic, {
    countIn: (_store: number, type: number) => held(type),
    checkItemCountInPackage: held,
    checkPackageCount: (cells: number) => (asked.push([ROOM, cells]), true),
    // Lines of gear have stores of their own, which may be full.
    checkRoomFor: (type: number, cells = 1, tell = false) => (storeOf(type) ? !single(FULL_STORE, homeOf(type)) : itemLogic.checkPackageCount(cells, tell)),
  });
  const tell = (text: string): void => void asked.push([`reads “${text}”`]);
  Object.assign(messageLogic, { showSystemTips: tell, showMouseTips: tell });
  Object.assign(DialogUtils, { openDialogBySystmeId: (fun: number) => void asked.push(['opens', fun]) });
  Object.assign(distributeLogic, {
    isFunctionOpen: (fun: number) => Boolean(single('function', fun)),
    refusalOf: (fun: number) => (single('function', fun) ? undefined : `function ${fun}`),
  });
  Object.assign(vipCardLogic, { hasCard: (kind: number) => Boolean(single('card', kind)) });
  Object.assign(commonLogic, { isCompeletVL: (id: number) => !Number(id) || Boolean(single('condition', id)) });
  Object.assign(rechargeLogic, { bought: (product: number) => ({ today: Number(single('today', product)), ever: Number(single('ever', product)) }) });
  Object.assign(shopLogic, { bought: (goods: number) => Number(single('bought', goods)) });
  Object.assign(Game, { server: { sendQueue: ({ storage, length }: XByteArray) => void asked.push([wordsOf(storage.slice(0, length))]) } });

  const now = (): number => BEGIN + (clock.day - 1) * DAY_MS + clock.hour * HOUR_MS + MINUTE_MS;
  const opened = (): number => packedDay(BEGIN + (clock.day - clock["server's day"]) * DAY_MS);
  Object.defineProperty(Common.timMgr, 'serverTime', { configurable: true, get: () => (read?.add('day').add('hour'), now()) });
  Object.defineProperty(Common.timMgr, 'openServerTime', { configurable: true, get: () => (read?.add("server's day"), opened()) });
  for (const name of Object.keys(clock) as (keyof typeof clock)[])
    ofWorld.set(name, { name, get: () => clock[name], set: (amount) => void (clock[name] = Number(amount)) });
}

// ---- How he stands

/** Has all bits but the lowest: those are answers of their own. */
const PLENTY = 2 ** 20;
const purses = ['baseemoney', 'emoney2', 'gangCon', 'tongbao'];
/** What he has recharged and spent. */
const isPaid = /^(recharge\.daily|totalrecharge)/;

/**
 * Three players: the first has and may everything, and of each number that is kept for him there is plenty, but he has taken nothing yet; the second
 * has nothing. The third is like the first, but each number is 2, and in lists all has begun at 0.
 */
export function playersFor(own: Factors, isTaken: RegExp): (() => void)[] {
  masks.clear();
  const start = [...own.values()].map((factor) => [factor, factor.get()] as const);
  const begin = (purse: number): void => {
    singles.clear();
    notYet = undefined;
    for (const coin of purses) Reflect.set(Game.player, coin, purse);
    for (const [name, factor] of ofWorld) if (isPaid.test(name)) factor.set(purse);
  };
  const rich = (number: number) => (): void => {
    begin(PLENTY);
    if (number < PLENTY) notYet = 0;
    usual = (kind, of) => (kind === 'held' ? (of === JADE ? 0 : PLENTY) : Number(/^(function|condition|card)$/.test(kind)));
    for (const [factor, before] of start) factor.set(typeof before === 'number' && !isTaken.test(factor.name) ? number : before);
  };
  return [
    rich(PLENTY),
    () => {
      begin(0);
      usual = (kind) => Number(kind === 'function');
      for (const [factor, before] of start) factor.set(before);
    },
    rich(2),
  ];
}

// ---- What turns

/** Answers by "1\nleft", what they are about and which side of it. One without a side is there as long as the thing is. */
export type State = ReadonlyMap<string, string>;
/** From an amount on it is so; or for these bits of a number. */
export type Turn = readonly [from: Amount | 'bit', said: string];

const NUMBERS = [0, 1, 2, 3, 5, 10, 30, 100, 1000, 10_000, 1_000_000];
const DAYS = Array.from({ length: 31 }, (_, i) => i + 1);
const BITS = Array.from({ length: 16 }, (_, i) => i + 1);
const [MOST_TRIED, MOST_TOLD, MOST_LETTERS] = [24, 8, 160];
/** Numbers whose bits are answers of their own. */
const masks = new Set<Factor['set']>();

function amountsFor({ name, get }: Factor): readonly Amount[] {
  if (typeof get() === 'boolean') return [false, true];
  if (/day$/.test(name)) return DAYS;
  if (name === 'hour') return DAYS.slice(0, 24).map((day) => day - 1);
  return /^(card|condition|function) /.test(name) ? [0, 1] : NUMBERS;
}

const isSame = (one: State, other: State): boolean => one.size === other.size && [...one].every(([name, said]) => other.get(name) === said);

/** Of a number whose bits are asked for an answer comes back again and again. */
const comesBack = (states: readonly (readonly [Amount, State])[]): boolean =>
  [...states[0][1]].some(([name, said]) => states.filter(([, state], i) => i && state.get(name) === said && states[i - 1][1].get(name) !== said).length > 1);

/** How answers turn while one thing changes. Where that is between two amounts that were tried, the first of them is looked for. */
export function turnsOf(ask: () => State, factor: Factor): Map<string, readonly Turn[]> {
  const before = factor.get();
  const at = (amount: Amount): State => (factor.set(amount), ask());
  const amounts = amountsFor(factor);
  const isNumber = amounts === NUMBERS;
  const states: (readonly [Amount, State])[] = [[amounts[0], at(amounts[0])]];
  if (isNumber && [1, PLENTY - 1].every((amount) => isSame(at(amount), states[0][1]))) {
    factor.set(before);
    return new Map();
  }
  for (const [i, amount] of amounts.slice(1).entries()) {
    const now = at(amount);
    for (let below = Number(amounts[i]); states.length < MOST_TRIED && !isSame(now, states.at(-1)![1]);) {
      const [, last] = states.at(-1)!;
      let first = Number(amount);
      while (first - below > 1) {
        const middle = Math.floor((below + first) / 2);
        if (isSame(at(middle), last)) below = middle;
        else first = middle;
      }
      const turn = typeof amount === 'boolean' ? amount : first;
      states.push([turn, at(turn)]);
      below = first;
    }
  }
  const isMask = isNumber && (masks.has(factor.set) || comesBack(states));
  if (isMask) {
    masks.add(factor.set);
    states.splice(1, states.length, ...BITS.map((bit) => [bit, at(2 ** (bit - 1))] as const));
  }
  factor.set(before);
  return new Map([...new Set(states.flatMap(([, state]) => [...state.keys()]))].flatMap((name) => {
    const isSide = !name.endsWith('\n');
    const turns = turnsIn(states.flatMap(([amount, state]) => (isSide && !state.has(name) ? [] : [[amount, state.get(name) ?? 'hidden']])));
    if (turns.length < 2) return [];
    const bits = turns.filter(([, said]) => said !== turns[0][1]).map(([bit, said]) => `${Number(bit)}: ${said}`);
    return [[name, isMask ? [['bit', bits.join(', ')]] : turns] as const];
  }));
}

const turnsIn = (said: readonly (readonly [Amount, string])[]): readonly Turn[] => said.filter(([, one], i) => one !== said[i - 1]?.[1]);

const isEven = (turns: readonly Turn[], step: number): boolean =>
  turns.every(([amount, said], i) => Number(amount) === Number(turns[0][0]) + i && said !== '' && Number(said) === Number(turns[0][1]) + i * step);
/** One less each time. */
export const isCountdown = (turns: readonly Turn[]): boolean => isEven(turns, -1);

/** "0: open, 3: gone", or "0-5: 5-0" where it goes on by one; a sum where there is no place for all. */
export function inWords(turns: readonly Turn[]): string {
  const [[from, first]] = turns;
  const [end, last] = turns.at(-1)!;
  if (turns.length > 2 && (isEven(turns, 1) || isEven(turns, -1))) return `${from}-${end}: ${first}-${last}`;
  const all = turns.map(([amount, said]) => (amount === 'bit' ? `bit ${said}` : `${amount}: ${short(said) || '-'}`));
  const words = all.join(', ');
  return all.length > MOST_TOLD && words.length > MOST_LETTERS ? [...all.slice(0, 3), `… ${all.length} in all, ${numberOf(all)}`].join(', ') : words;
}

/** A sum in digits: lines that differ in it alone can stand together. */
const numberOf = (all: readonly string[]): string => `sum ${parseInt(sumOf(all), 16)}`;
/** Of more than two things there is a sum. */
export const short = (said: string): string => (said.split('*').length > 3 ? numberOf([said]) : said);
