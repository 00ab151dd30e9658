import { readdirSync, readFileSync } from 'node:fs';
import { vi } from 'vitest';
import { TimerManager } from '#core/TimerManager';
import { frames } from '#engine/frames';
import { Latest } from '#engine/Latest';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { BOTH_CLIENTS, DRAVO, MUNRA, OVIQ, QELO } from '#game/channel/channels';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed, type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { features, type FeatureScript } from '#game/module/features';
import { Dots } from '#game/module/Dots';
import { Hub } from '#game/module/hub';
import * as featureMaps from '#game/map/featureMaps';
import type { MapForm } from '#game/map/mapForm';
import { mapQuestions } from '#game/map/MapKinds';
import { beginStay, endStay } from '#game/map/stay';
import { DialogUtils } from '#game/module/DialogUtils';
import type { ModuleBase } from '#game/module/ModuleBase';
import { Commander } from '#game/net/Commander';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { TcpClient } from '#game/net/TcpClient';
import { XByteArray } from '#game/net/XByteArray';
import { WorldEvent, type WorldEventValues } from '#game/WorldEvent';
import { handlersOf } from '../tools/faults/requestsOf';
import { noteQuestions, type Scripts } from './testKnown';
import {
  BEFORE,
  FIRST,
  further,
  inMoments,
  learn,
  namesOf,
  readBy,
  readByGame,
  rows,
  type Sample,
  type Told,
  watched,
  withoutKinds,
} from './testMadeUp';
import { anyRecord, OPENED, plain, sumOf } from './testRules';
import { followWaits, passSecond, watchWaits } from './testWaits';

/*
 * What comes of all that the server tells. Each feature has a game of its own, in which it is told everything that it reads or hears of, with numbers
 * that are told apart; then once more with others.
 */

// ---- what is kept

/** Since when the page is open, and from where on timers are numbered: nobody keeps another number as large. What counts time is no matter of the list. */
const [OPEN_MS, TIMERS] = [3e14, 5e14];

/** What is worked out again from all else, or belongs to somebody else. */
const others = [LogicBase, Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub, NotifyData, XByteArray, Latest] as const;
const kinds = new Map<unknown, boolean>();
function isKept(value: object): boolean {
  const { constructor: kind } = value;
  const known = kinds.get(kind) ?? !others.some((one) => value instanceof one);
  kinds.set(kind, known);
  return known;
}

const functions = namesOf(GameFunNumber);

type Image = Map<unknown, unknown>;
type Tell = (fact: string) => void;
const isTimer = (value: unknown): boolean => typeof value === 'number' && value >= OPEN_MS;
const ofLogins = /^_is(Init)?Login(Ok)?$/;
const MOST_GONE = 3;

/** What of an object or a list there is to know: functions and what was never set is nothing. */
const isThere = (value: unknown): boolean => value !== undefined && typeof value !== 'function';
const entriesOf = (owner: object): Iterable<readonly [key: unknown, value: unknown]> =>
  owner instanceof Map ? owner : owner instanceof Set ? [...owner].map((value) => [value, true]) : Object.entries(owner);

/** Tells what somebody keeps that differs from its image, and renews that. What was `seen` with another one is not told again. */
class Comparison {
  private path: unknown[] = [];

  constructor(private readonly seen: Set<object>, private tell: Tell) {}

  renew(owner: object, image: Image, depth: number, name = ''): void {
    this.path = name ? [name] : [];
    this.look(owner, image, depth);
  }

  private look(owner: object, image: Image, depth: number): void {
    let count = 0;
    const isHeld = (key: unknown, value: unknown): boolean => value !== undefined && typeof value !== 'function' && this.meet(key, value, image, depth);
    // Most objects have not changed: nothing is made for them.
    if (owner instanceof Map) for (const [key, value] of owner) count += Number(isHeld(key, value));
    else if (owner instanceof Set) for (const value of owner) count += Number(isHeld(value, true));
    else for (const key in owner) count += Number(isHeld(key, (owner as Record<string, unknown>)[key]));
    if (image.size === count) return;
    const now = new Map(entriesOf(owner));
    const gone = [...image.keys()].filter((key) => !isThere(now.get(key)));
    for (const key of gone) image.delete(key);
    if (gone.length > MOST_GONE) this.tell(`${this.path.join('.')} loses ${gone.length}`);
    else for (const key of gone) this.note(key, 'gone');
  }

  /** Whether the image has it now. */
  private meet(key: unknown, value: unknown, image: Image, depth: number): boolean {
    const before = image.get(key);
    if (typeof value !== 'object' || value === null) {
      if (before === value) return true;
      if (typeof key === 'object' || (typeof key === 'string' && ofLogins.test(key))) return false;
      image.set(key, value);
      if (!isTimer(before) && !isTimer(value)) this.note(key, value === '' ? '""' : String(value));
      return true;
    }
    if (value instanceof Item) return this.meet(key, `item ${value.itemTypeId}`, image, depth);
    if (rows.has(value)) return this.meet(key, `row ${(value as { id?: number }).id}`, image, depth);
    if (!depth || typeof key === 'object' || this.seen.has(value) || !isKept(value)) return false;
    this.seen.add(value);
    if (before instanceof Map) {
      this.path.push(key);
      this.look(value, before as Image, depth - 1);
      this.path.pop();
      return true;
    }
    // What is new is told in one piece.
    const part: Image = new Map();
    image.set(key, part);
    const { path, tell } = this;
    const facts: string[] = [];
    this.path = [];
    this.tell = (fact) => void facts.push(fact);
    this.look(value, part, depth - 1);
    Object.assign(this, { path, tell });
    if (facts.length) this.note(key, `{${facts.join(', ')}}`);
    return true;
  }

  private note(key: unknown, what: string): void { this.tell(`${[...this.path, key].join('.')} ${what}`); }
}

// ---- a game of one's own

const NOON = Date.UTC(2026, 2, 11, 5);
function standStill(): void {
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
}

/** So many things that a feature keeps are tried, where an answer is about something that it knows. */
const MOST_IDS = 6;
const silent = (own: object = {}): object => new Proxy(own, { get: (_own, name) => (Reflect.get(own, name) as unknown) ?? (() => undefined) });
const isPlain = (value: unknown): boolean => ['number', 'string', 'boolean'].includes(typeof value);
/** The clock is no logic: what the server tells of it is looked at by these names. */
const ofClock = ['openServerTime', 'openServerHourTime', 'mixServerTime', 'serverTimeZone'] as const;
/** Whether he is on another server just now is no switch of the page. */
const ofStay = /^isRemot/;
/** Ways to open something; all else that managers are asked changes nothing. */
const opens = /^(open|close|toggle|show|getScreen|load|functionOpened|activityStarted)/;
/** These follow whatever changes. */
const follows = /^(ATTRIBUTEMAP|commonConditionChange|updateHintInfo|openFunDataChange|skillsChecked)$/;

const ways = { register: DialogUtils.register, registerFunc: DialogUtils.registerFunc };

/** What each answer raises without any feature. */
const raisedBy = new Map<string, Set<string>>();

/** A game in which nobody has been told anything yet, and what its player sees. */
class OwnGame {
  readonly heard = new Set<string>();
  readonly raised = new Set<string>();
  /** What the feature has handed over to others to be asked. */
  private readonly lent = new Map<string, () => unknown>();
  /** Of everything the player has so much. */
  private held = 0;
  private readonly words: string[] = [];
  private readonly opened: unknown[][] = [];
  private readonly icons = new Map<number, NotifyData>();
  /** Switches of the page that somebody has asked for since the last answer, and the one that stands the other way round. */
  private readonly pageAsked = new Set<string>();
  private otherwise = '';
  /** Logics that somebody has spoken to since the last look. */
  private readonly touched = new Set<string>();
  /** For what somebody waits, and what has made him. */
  readonly waiting = new Map<string, readonly [name: string, run: () => unknown]>();
  private readonly known = new Set<string>();
  private readonly images = new Map<string, Image>();
  private answers = new Map<string, Answer>();
  /** What is raised with the answer, whoever hears of it. */
  private byGame: ReadonlySet<string> = new Set();

  constructor(tables: object, private readonly requests: Set<string>, private readonly events: ReadonlyMap<string, string>) {
    // Of the one before nothing goes on.
    Object.assign(TimerManager.Inst(), { tasks: [], frameTasks: [], lastId: TIMERS });
    testGame(tables as never);
    const server = Object.create(TcpClient.prototype) as TcpClient;
    const sends = (packet: XByteArray): void => server.sendQueue(packet);
    const goesTo = (whose: string) => (...where: unknown[]): void => void this.opened.push([`goes to the server of ${whose}`, ...where]);
    const onward = { onActTypeForSever: goesTo('an event'), onUrlandPortbyPlayerID: goesTo('a player') };
    Object.assign(Game, { commander: new Commander(), server, trace() {} });
    Game.commander.initCommands();
    Object.assign(Common, {
      crossServerActionMgr: silent({ sendActTypeForSever: sends, sendByPlayerID: sends, ...onward }),
      hotKeyMgr: silent(), trackMgr: silent(),
    });
    Object.assign(Common.timMgr, { serverTimeZone: 420, openServerTime: OPENED });
    standStill();
    Object.assign(Game.player, { id: 93, level: 300 });
    Object.assign(Logics.commonLogic, { realmlevel: 4, gmlev: 3 });
    // All functions are open.
    Object.assign(Logics.distributeLogic, { isFunctionOpen: () => true, refusalOf: () => undefined });
    Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [], isActivity: () => false });
    Game.webParam = new Proxy(Game.webParam, {
      get: (page, name) => {
        const value = Reflect.get(page, name) as unknown;
        if (typeof value !== 'boolean' || ofStay.test(String(name))) return value;
        this.pageAsked.add(String(name));
        return value !== (name === this.otherwise);
      },
    });
    const { itemPack } = Logics.itemLogic;
    const { countOf } = itemPack;
    itemPack.countOf = (type) => this.held || countOf.call(itemPack, type);
    // He has come from nowhere.
    beginStay(this, { leave() {}, givesUp: () => undefined });
    endStay(this);
    this.watch();
  }

  private watch(): void {
    const { icons, words, raised, heard, touched } = this;
    const iconOf = (fun: number): NotifyData => icons.get(fun) ?? icons.set(fun, new NotifyData(fun)).get(fun)!;
    Object.assign(Logics.mainScreenLogic, { registerIcon: iconOf, getRegisterNotifyData: iconOf });
    const reads = (text: string): void => void words.push(text);
    const tips = ['showSystemTips', 'showMouseTips', 'showMultiLineTips', 'showPosLineTips', 'showBroadcastText'];
    Object.assign(Logics.messageLogic, { ...Object.fromEntries(tips.map((way) => [way, reads])), post: ({ text }: { text: string }) => reads(text) });
    for (const [way, register] of Object.entries(ways)) Object.assign(DialogUtils, {
      [way]: (fun: number, ...how: unknown[]) => {
        this.opened.push([`${functions.get(fun) ?? fun} opens`, ...how]);
        register.call(DialogUtils, fun, ...how as [never, never]);
      },
    });
    // What the publisher hears.
    Object.assign(Logics.mainLogic, { uploadTARecord: (row: number, fields: readonly string[] = [], values: readonly unknown[] = []) => {
      this.opened.push([['tells the publisher', row, ...fields.map((field, i) => `${field} ${String(values[i])}`)].join(' ')]);
    } });
    // What floats up.
    Object.assign(Logics.mainScreenLogic, { addEffectFontVir: (item: number, text: string) => reads(`${text} of ${item}`) });
    Object.assign(Logics.effectFont, { show: reads });
    const { evtMgr } = Common;
    const { dispatch, listen } = evtMgr;
    Object.assign(evtMgr, {
      dispatch: (name: string, ...values: never[]) => (raised.add(name), dispatch.call(evtMgr, name, ...values)),
      listen: (name: string, ...how: [never, never]) => (heard.add(name), listen.call(evtMgr, name, ...how)),
    });
    for (const name of Object.keys(Logics)) {
      let logic = Reflect.get(Logics, name) as unknown;
      if (!(logic instanceof LogicBase)) continue;
      touched.add(name);
      Object.defineProperty(Logics, name, {
        configurable: true, enumerable: true, get: () => (touched.add(name), logic), set: (next: unknown) => { logic = next; },
      });
    }
  }

  /** Numbers by which the feature knows what it keeps. */
  ids(): number[] {
    const found = new Set<number>();
    const look = (image: Image): void => {
      for (const [key, value] of image)
        if (value instanceof Map) look(value);
        else {
          const id = Number(/^id$|Id$/.test(String(key)) ? value : /^row (\d+)$/.exec(String(value))?.[1]);
          if (id > 0) found.add(id);
        }
    };
    look(this.images.get('') ?? new Map());
    return [...found].slice(0, MOST_IDS);
  }

  /** What has changed since the last look: what the feature and the logics keep, icons, and what the feature answers. */
  look(module?: LogicBase, isNew = false): string[] {
    standStill();
    const found: string[] = [];
    const tell = (fact: string): void => void found.push(fact);
    const { images, touched, icons, raised } = this;
    const imageOf = (owner: string): Image => images.get(owner) ?? images.set(owner, new Map()).get(owner)!;
    const changes = new Comparison(new Set(), tell);
    const some = [...touched];
    if (module) changes.renew(module, imageOf(''), 5);
    for (const logic of some) changes.renew(Reflect.get(Logics, logic) as object, imageOf(logic), 3, logic);
    changes.renew(Object.fromEntries(ofClock.map((name) => [name, Common.timMgr[name]])), imageOf('clock'), 1, 'clock');
    const shown = new Map([...icons].map(([fun, icon]) => [functions.get(fun) ?? fun, iconWords(icon)]));
    changes.renew(shown, imageOf('icons'), 1, 'icon');
    if (module && (found.length || isNew)) {
      const answers = answersOf(module);
      for (const [name, ask] of this.lent) answers.set(name, new Answer(() => plain(ask(), 2)));
      for (const [question, { text }] of answers) {
        const before = this.answers.get(question);
        if (before?.text !== text)
          tell(`${question}? ${text}${before?.isUnheard && !this.held && ![...raised].some((name) => !this.byGame.has(name)) ? ' unheard' : ''}`);
      }
      this.answers = answers;
    }
    touched.clear();
    return found;
  }

  /** Tells it, and gives the numbers in it and all that comes of it. */
  tell(one: Told, sample: Sample, module?: LogicBase): { given: readonly number[]; facts: string[] } {
    let given: readonly number[] = [];
    this.pageAsked.clear();
    this.byGame = raisedBy.get(one.name) ?? new Set();
    const facts = this.after(() => {
      const { error, ...told } = one.hand(sample);
      ({ given } = told);
      return error;
    }, module, false, one.name);
    for (const fact of facts) if (isSeen(fact)) one.seen.add(fact);
    return { given, facts };
  }

  /** What else comes of it on a page whose switches stand otherwise: of each that it has just asked for. */
  *onOtherPages(one: Told, sample: Sample, usual: readonly string[], module?: LogicBase): Generator<[name: string, facts: string[]]> {
    for (const name of [...this.pageAsked]) {
      const again = this.tell(one, sample, module).facts;
      this.otherwise = name;
      const facts = this.tell(one, sample, module).facts.filter((fact) => !usual.includes(fact) && !again.includes(fact));
      this.otherwise = '';
      if (facts.length) yield [`${name} otherwise`, facts];
    }
  }

  /** Starts a feature. */
  begin(module: ModuleBase): string[] {
    const { set } = Map.prototype;
    const { lent } = this;
    Map.prototype.set = function (this: Map<unknown, unknown>, key, value) {
      for (const [name, one] of typeof value === 'object' && value && Object.getPrototypeOf(value) === Object.prototype ? Object.entries(value) : [['', value]])
        if (typeof key === 'number' && typeof one === 'function' && !one.length && !doesSomething.test(String(one)))
          set.call(lent, `lends ${functions.get(key) ?? key} ${name}`.trim(), one);
      return set.call(this, key, value) as Map<unknown, unknown>;
    };
    try {
      return this.after(() => void module.initModule(), module, true);
    } finally {
      Map.prototype.set = set;
    }
  }

  /** From now on he has enough of everything. */
  enrich(module: LogicBase): string[] {
    return this.after(() => {
      this.held = PLENTY;
      Object.assign(Game.player, { baseemoney: 1e7, emoney2: 1e7, gangCon: 1e6, tongbao: 1e6, blackDiamond: 1e6 });
      Logics.dotLogic['recountAll']();
    }, module, true);
  }

  nameOf(event: string): string { return this.events.get(event) ?? (/^n\d+$/.test(event) ? SOMETHING : event); }

  /** All that comes of something. It gives what was wrong. */
  after(run: () => string | undefined, module?: LogicBase, isNew = false, name = ''): string[] {
    const { requests, words, raised } = this;
    asked.length = words.length = this.opened.length = 0;
    for (const list of [requests, raised]) list.clear();
    const waits = watchWaits();
    const error = run();
    passSecond();
    const waited = waits();
    const [wait] = waited.filter((fact) => !fact.startsWith('no longer')).map((fact) => fact.replace(/until.*| anew|, beside.*/g, ''));
    const alike = `${name} ${wait && shapeOf(wait)}`;
    if (name && wait && !this.waiting.has(wait) && !this.known.has(alike)) this.waiting.set(wait, [name, run]);
    this.known.add(alike);
    const changed = this.look(module, isNew);
    const textOf = (value: unknown): unknown => (typeof value === 'function' ? value.name : ((value as { text?: unknown } | null)?.text ?? value));
    const facts = [
      ...words.map((text) => `reads "${text}"`),
      ...[...this.opened, ...asked.filter(([way]) => opens.test(String(way)))].map((call) => call.map(textOf).filter(isPlain).join(' ').trim()),
      ...[...requests].map((question) => `asks ${question}`),
      ...changed,
      ...[...raised].map((name) => this.nameOf(name)).filter((name) => !follows.test(name) && name !== SOMETHING).map((name) => `tells ${name}`),
      ...waited,
      ...(error ? [`fails: ${error}`] : []),
    ];
    // A text that is written otherwise has no numbers.
    return [...new Set(facts)].filter((fact) => !/NaN|undefined/.test(fact)).map((fact) => fact.replace(byDevice, 'now'));
  }
}

/** Some features are there on single channels alone: he has come by one of those. */
function comeBy(isHere?: () => boolean): void {
  const come = (channel: number): void => void Object.assign(Game.webParam, { platform: Math.floor(channel / 1000), pf: String(channel % 1000 || '') });
  const own = isHere && [OVIQ, QELO, MUNRA, DRAVO, BOTH_CLIENTS].find((channel) => (come(channel), isHere()));
  if (!own) come(0);
}

// ---- the list

/** What comes of it, whatever the numbers are. */
const shapeOf = (fact: string): string => fact.replace(/\d[\d.]*/g, '#');

/** Which moment it is counts, too. */
const isWait = /^(no longer )?waits until /;
/** These are tried where the first number is known to tell what the others are. */
const rareKind = /^of ([5-9]|1\d)$/;
/** The same kinds of an answer may tell of a moment. */
const rareOrThird = /^of ([3-9]|\d\d)$/;
const KNOWN = ', known';
/** By so much other numbers are greater when it is told again. */
const AGAIN = 40;

/** A long list comes in several answers; each tells first whether it is the last one. */
const PART: Sample = (at) => (at ? at + 32 : 0);

/** The paths at which numbers are kept, also of what has come in one piece. */
function numbersIn(fact: string): (readonly [path: string, value: number])[] {
  const [path, rest = ''] = fact.split(/ (.*)/s);
  if (!path.includes('.') || path.endsWith('?') || rest.lastIndexOf('{') > 0) return [];
  if (!rest.startsWith('{')) return [[path, Number(rest)]];
  return [...rest.matchAll(/(?<=\{|, )(\w+) (\d+)(?=[,}])/g)].map(([, name, value]) => [`${path}.${name}`, Number(value)]);
}

/** What is kept of an answer under one of its numbers, and these. */
interface Keyed { how: string; sample: Sample; kept: readonly (readonly [path: string, value: number])[]; ids: ReadonlySet<number> }

function keyedBy(one: Told, how: string, sample: Sample, { given, facts }: ReturnType<OwnGame['tell']>): Keyed | undefined {
  const isOwn = (value: number): boolean => value > 0 && given.some((number, at) => number === value && !one.known.has(at) && !one.lengths.has(at));
  const kept = facts.flatMap(numbersIn).filter(([, value]) => isOwn(value));
  // A kind may only happen to be a place in a list.
  const ids = new Set(kept.flatMap(([path]) => path.split('.').map(Number)).filter((id) => isOwn(id) && !(how && id === given[0])));
  const under = kept.filter(([path, value]) => !ids.has(value) && path.split('.').some((part) => ids.has(Number(part))));
  return under.length ? { how, sample, kept: under, ids } : undefined;
}

/** What is told once more about the same things takes the place of what was told before: what does not is told. */
function* toldAgain(
  game: OwnGame,
  answers: readonly Told[],
  keyed: ReadonlyMap<Told, readonly Keyed[]>,
  module: LogicBase,
): Generator<[name: string, how: string, facts: string[]]> {
  for (const one of answers)
    for (const { how, sample, kept, ids } of keyed.get(one) ?? []) {
      const { given } = game.tell(one, sample, module);
      const { facts } = game.tell(one, (at) => (ids.has(given[at]) || !sample(at) || !at ? sample(at) : sample(at) + AGAIN), module);
      const stays = kept.filter(([path]) => !facts.some((fact) => fact.startsWith(`${path} `))).map(([path, value]) => `${path} stays ${value}`);
      yield [one.name, how ? `${how}, again` : 'again', stays];
    }
}

/** What comes of an answer and of those like it, each time only what is new. */
function* toldBy(game: OwnGame, one: Told, module?: LogicBase, keyed = new Map<Told, readonly Keyed[]>()): Generator<[how: string, facts: string[]]> {
  let first = game.tell(one, FIRST, module);
  // It may be about something that the feature knows already.
  if (module && !first.facts.length)
    for (const id of game.ids()) {
      one.known.set(0, () => id);
      first = game.tell(one, FIRST, module);
      if (first.facts.length) break;
    }
  yield ['', first.facts.filter((fact) => !one.said.has(shapeOf(fact)))];
  yield* game.onOtherPages(one, FIRST, first.facts, module);
  for (const fact of first.facts) one.said.add(shapeOf(fact));
  const note = (how: string, sample: Sample, told: ReturnType<OwnGame['tell']>): void => {
    const found = module && keyedBy(one, how, sample, told);
    if (found) keyed.set(one, [...(keyed.get(one) ?? []), found]);
  };
  note('', FIRST, first);
  let hasKinds = false;
  // The second number often names what it is about.
  const [known] = module && one.known.get(1)?.() === undefined ? game.ids() : [];
  const ofKnown = known ? [1, 2, 3].map((kind) => [`of ${kind}${KNOWN}`, (at: number) => [kind, known][at] ?? at + 12 + 10 * kind] as const) : [];
  const ways = first.given.length > 1 && !one.lengths.has(0) ? [...further, ...one.ofActs, ...ofKnown] : [...withoutKinds];
  for (const [how, sample] of ways) {
    if (!hasKinds && (rareKind.test(how) || (how.endsWith(KNOWN) && first.facts.length))) continue;
    const { given, facts } = game.tell(one, sample, module);
    const echo = (fact: string, numbers: RegExp): string =>
      fact.replace(numbers, (number) => String(given[first.given.indexOf(Number(number))] ?? number)).replaceAll('Lan 0', '""');
    const values = /(?<= )\d+/g;
    const expected = new Set(
      first.facts.flatMap((fact) => [echo(fact, /\d+/g), echo(fact, values)]).flatMap((fact) => [fact, fact.replace(/ true$/, ' false')]),
    );
    const isMore = how === 'more';
    const fresh = facts.filter((fact) => !expected.has(fact) && (isMore || !one.said.has(isWait.test(fact) ? fact : shapeOf(fact))));
    for (const fact of isMore ? first.facts : []) {
      const [, path, value] = /^(\S+) (\d+)$/.exec(fact) ?? [];
      if (path && echo(fact, values) !== fact && !facts.some((other) => other.startsWith(`${path} `))) fresh.push(`${path} stays ${value}`);
    }
    for (const fact of fresh) one.said.add(shapeOf(fact)).add(fact);
    hasKinds ||= how.startsWith('of ') && fresh.length > 0;
    if (fresh.length && rareOrThird.test(how)) ways.push(inMoments(sample(0)));
    yield [how, fresh];
    if (fresh.length) for (const [page, others] of game.onOtherPages(one, sample, facts, module)) yield [`${how}, ${page}`, others];
    if (fresh.length && how.startsWith('of ')) note(how, sample, { given, facts });
  }
}

/** What opens, closes or asks for something is no question. */
const doesSomething = /\bopen|show|close|ask|to[A-Z]|dispatch|\brun\b|new /;
const PLENTY = 99;
const NOTHING: Sample = () => 0;
const MOST_FRAMES = 60;
const MOST_SAID = 100;

/** Names of what only answers. */
const asks = /^(is|can|has|may)[A-Z]|^(?!new|to|on|ask|query|set|update|show|draw|read)\w*(Time|Day|Days)$/;
const KINDS_ASKED = [1, 2, 3];
type Question = readonly [name: string, ask: (this: object) => unknown];
const questions = new Map<unknown, readonly Question[]>();

/** What objects of a kind can be asked: their getters, and questions about nothing or about a small number. */
function questionsFor(kind: object | null): readonly Question[] {
  if (!kind || kind === Object.prototype || kind === LogicBase.prototype) return [];
  const known = questions.get(kind);
  if (known) return known;
  const own = Object.entries(Object.getOwnPropertyDescriptors(kind)).flatMap(([name, { get, value }]): Question[] => {
    if (name.startsWith('_') || name === 'size') return [];
    if (get) return [[name, get]];
    if (typeof value !== 'function' || !asks.test(name) || value.length > 1) return [];
    const ask = value as (this: object, about?: number) => unknown;
    return ask.length
      ? KINDS_ASKED.map((about) => [
          `${name}(${about})`,
          function () {
            return ask.call(this, about);
          },
        ])
      : [[`${name}()`, ask as () => unknown]];
  });
  const all = [...own, ...questionsFor(Object.getPrototypeOf(kind) as object | null)];
  questions.set(kind, all);
  return all;
}

/** Plain values and lists of them; of all else nothing. */
function sayingOf(ask: () => unknown): string | undefined {
  try {
    const value = ask();
    if (isPlain(value)) return String(value).slice(0, MOST_SAID);
    return Array.isArray(value) && value.length && value.every(isPlain) ? value.join().slice(0, MOST_SAID) : undefined;
  } catch {
    // It needs more than there is here.
    return undefined;
  }
}

/** An answer as somebody draws it: he hears when it becomes another one, where it follows anything at all. */
class Answer implements Follower {
  readonly text: string | undefined;
  private follows = false;
  private isTold = false;

  constructor(ask: () => unknown) {
    const { read } = Followed.prototype;
    const follows = (): void => { this.follows = true; };
    Followed.prototype.read = function (key) {
      follows();
      read.call(this, key);
    };
    this.text = workOut(this, () => sayingOf(ask));
    Followed.prototype.read = read;
  }

  dataChanged(): void { this.isTold = true; }
  get isUnheard(): boolean { return this.follows && !this.isTold; }
}

/** What a feature and its parts answer. */
function answersOf(module: object): Map<string, Answer> {
  const found = new Map<string, Answer>();
  const ask = (owner: object, path: string): void => {
    for (const [name, question] of questionsFor(Object.getPrototypeOf(owner) as object)) {
      const answer = new Answer(() => question.call(owner));
      if (answer.text) found.set(path + name, answer);
    }
  };
  ask(module, '');
  for (const [name, part] of Object.entries(module))
    if (typeof part === 'object' && part && !Array.isArray(part) && isAsked(part as object)) ask(part as object, `${name}.`);
  return found;
}
/** Icons and others' modules are told elsewhere. */
const isAsked = (part: object): boolean =>
  !(part instanceof LogicBase || part instanceof NotifyData || part instanceof Sprite || part instanceof Map || part instanceof Set || part instanceof Item);

const CITY = 1102;
/** What each world event is raised with. */
const values: { readonly [Mask in keyof WorldEventValues]?: WorldEventValues[Mask] } = {
  [WorldEvent.preEnterMap]: [93, CITY, CITY, 20, 30, 4, CITY], [WorldEvent.preChangeMap]: [CITY, CITY, 20, 30, CITY, CITY],
  [WorldEvent.onMapChanged]: [CITY, CITY], [WorldEvent.playerMoving]: [{ x: 20, y: 30 }], [WorldEvent.onStatusChanged]: [93, [1, 2, 20]],
  [WorldEvent.onCrossUserReady]: [true], [WorldEvent.onClientMinisize]: [true],
};

/** What a feature does at each world event that it hears: in the city, on its own map, and when he has left that. */
function* happenings(game: OwnGame, module: LogicBase, answers: readonly Told[], map: number): Generator<[name: string, how: string, facts: string[]]> {
  const told = new Set<string>();
  for (const [how, isThere] of [['', false], ['on its map', true], ['back again', false]] as const) {
    // One that has none of its own believes to be on each that it asks about.
    if (!map) Object.assign(Logics.mapLogic, Object.fromEntries(mapQuestions.map((question) => [question, () => isThere])));
    Object.assign(Logics.mapLogic, { _mapId: isThere && map ? map : CITY, _pMapId: 0 });
    game.look(module);
    for (const [name, mask] of Object.entries(WorldEvent)) {
      if (!(module.interesting & mask) || mask === WorldEvent.initLogin) continue;
      const facts = game
        .after(() => void module.execute(mask, (values[mask] ?? []) as never), module, false, name)
        .filter((fact) => !told.has(`${name} ${fact}`));
      for (const fact of facts) told.add(`${name} ${fact}`);
      if (facts.length) yield [name, how, facts];
    }
    if (isThere) for (const one of answers) {
      const facts = game.tell(one, FIRST, module).facts.filter((fact) => !one.said.has(shapeOf(fact)));
      for (const fact of facts) one.said.add(shapeOf(fact));
      if (facts.length) yield [one.name, how, facts];
    }
  }
  yield ['has plenty', '', game.enrich(module)];
  for (const one of answers) {
    const facts = game.tell(one, FIRST, module).facts.filter((fact) => !one.said.has(shapeOf(fact)));
    if (facts.length) yield [one.name, 'with plenty', facts];
  }
}

const isSeen = (fact: string): boolean => /^(reads|open|getScreen)/.test(fact);

/** What comes of an answer behind a part of it, and what he reads there when all others have come before it and leave nothing: "silent" where that is no more. */
function* afterOthers(game: OwnGame, answers: readonly Told[], module?: LogicBase): Generator<[name: string, how: string, facts: string[]]> {
  for (const one of answers.filter(({ lengths }) => lengths.size)) {
    const part = new Set(game.tell(one, PART, module).given.slice(1).map(String));
    const { given, facts } = game.tell(one, FIRST, module);
    for (const number of [0, ...given]) part.delete(String(number));
    yield [one.name, 'behind a part of it', facts.filter((fact) => !fact.endsWith(' gone') && fact.split(/\D+/).some((number) => part.has(number)))];
  }
  for (const one of module ? answers.filter(({ seen }) => seen.size) : []) {
    const seen = new Set(one.seen);
    for (const other of answers) if (other !== one) other.hand(NOTHING);
    passSecond();
    game.look(module);
    const facts = game.tell(one, FIRST, module).facts.filter(isSeen);
    yield [one.name, 'nothing is left', facts.length ? facts.filter((fact) => !seen.has(fact)) : ['silent']];
  }
}

/** What he reads and gets to see by an answer when a switch of the feature, which may be his own choice, stands the other way round. */
function* switchedOver(game: OwnGame, answers: readonly Told[], module: LogicBase): Generator<[name: string, how: string, facts: string[]]> {
  const switches = Object.entries(module).filter(([name, value]) => typeof value === 'boolean' && !ofLogins.test(name));
  for (const one of answers.filter(({ seen }) => seen.size))
    for (const [name, value] of switches) {
      const [usual, now] = [value, !value].map((isOn) => {
        Reflect.set(module, name, isOn);
        const { facts } = game.tell(one, FIRST, module);
        return facts.filter(isSeen);
      });
      Reflect.set(module, name, value);
      const facts = [...now.filter((fact) => !usual.includes(fact)), ...(usual.length && !now.length ? ['silent'] : [])];
      yield [one.name, `${name} otherwise`, facts];
    }
}

/** What becomes of the times for which somebody waits. */
function* waitsOf(game: OwnGame, module?: LogicBase): Generator<[name: string, how: string, facts: string[]]> {
  const all = module ? [module] : (Object.values(Logics) as unknown[]).filter((one) => one instanceof LogicBase);
  const raise = (...events: readonly (keyof typeof WorldEvent)[]): undefined => {
    for (const logic of all)
      for (const event of events)
        if (logic.interesting & WorldEvent[event])
          try {
            logic.execute(WorldEvent[event], (values[WorldEvent[event] as keyof WorldEventValues] ?? []) as never);
          } catch {
            // It needs more than there is here.
          }
  };
  const leaveMap = (): undefined => raise('preChangeMap', 'onMapChanged');
  const loseLine = (): undefined => raise('onServerClose', 'initLogin', 'loginOk');
  /** What comes of it anyway. */
  const usual = new Set([leaveMap, loseLine, leaveMap, loseLine].map((run) => game.after(run, module)).slice(2).flat());
  for (const [name, run] of [...game.waiting.values()])
    for (const [how, facts] of followWaits({
      after: (happen) => game.after(() => void happen(), module), tell: () => void run(), leaveMap, loseLine,
    })) {
      const own = module && how === 'again' ? facts : facts.filter((fact) => !usual.has(fact));
      if (own.length) yield [name, how, [...own]];
    }
}

/** The first map of a feature, where it has any. */
function mapOf(feature: string): number {
  const forms = (featureMaps as Readonly<Record<string, Readonly<Record<string, MapForm>> | undefined>>)[feature];
  const [first = 0] = Object.values(forms ?? {})[0]?.maps ?? [];
  return typeof first === 'number' ? first : first[0];
}

/** A thing; for a line of gear a piece of its own. */
const piece = (module: LogicBase): Item =>
  Object.assign(Item.fromTypeId(112_904_001, 5), { id: 7, ...(module instanceof GearModule && { position: module.positions[0] }) });

const JUST_PRESSED = 'an item, after a press';

/** What a feature does when others tell it something. */
function* hearsay(game: OwnGame, module: LogicBase, news: readonly string[], fun = 0): Generator<[name: string, how: string, facts: string[]]> {
  // Its page stands in the profile.
  if (module instanceof GearModule) Common.moduleMgr.pagesFor = () => [{ name: 'gear', fun: module.fun }];
  for (const name of news) {
    const told = new Set([`tells ${game.nameOf(name)}`]);
    for (const [how, given] of [
      ['', [2, 3, 4, 5]],
      ['its function', [fun]],
      ['a record', [anyRecord(2), 3, 4]],
      ['an item', [piece(module), 1]],
      [JUST_PRESSED, [piece(module), 1]],
      ['some', [[anyRecord(2)]]],
    ] as const) {
      stage.pressedAtMs = how === JUST_PRESSED ? frames.time : -Infinity;
      const facts = game
        .after(() => void Common.evtMgr.dispatch(name, ...given), module, false, `hears ${game.nameOf(name)}`)
        .filter((fact) => !told.has(shapeOf(fact)));
      for (const fact of facts) told.add(shapeOf(fact));
      if (facts.length) yield [`hears ${game.nameOf(name)}`, how, facts];
    }
  }
}

/** Publishers hear when something was by the clock of the device. */
const byDevice = /\d{4}-\d\d-\d\d \d\d:\d\d:\d\d/g;

/** Whether it stands there, whether something waits, what is written below it and another picture than its own. */
function iconWords({ funID, isShow, bubble, bottomtext, bottomArtText, tag, skinName }: NotifyData): string {
  const words = [bubble && '•', bottomtext, bottomArtText, tag, skinName !== `icon-${funID}` && skinName].filter(Boolean);
  return [isShow ? 'shown' : 'hidden', ...words].join(' ');
}

/** A notification that has a name within its owner alone. */
const SOMETHING = 'something';

/** Names that notifications have in the sources. */
async function eventNames(): Promise<ReadonlyMap<string, string>> {
  const root = new URL('..', import.meta.url).pathname;
  const found = new Map<string, string>();
  for (const folder of ['code/game', 'modules'])
    for (const file of readdirSync(root + folder, { recursive: true, encoding: 'utf8' })) {
      const path = `${root}${folder}/${file}`;
      if (!file.endsWith('.ts') || file.endsWith('.test.ts') || !readFileSync(path, 'utf8').includes('CoreEName.getNext')) continue;
      for (const [holder, value] of Object.entries((await import(/* @vite-ignore */ path)) as Record<string, unknown>)) {
        if (typeof value === 'string') found.set(value, holder);
        else if (typeof value === 'object' && value)
          for (const [name, id] of Object.entries(value)) if (typeof id === 'string') found.set(id, `${holder}.${name}`);
      }
    }
  return found;
}

/** A line for each answer from which something comes, and for each way in which it differs. Features of which it says the same share it. */
export async function tellAnswers(scripts: Scripts, tables: Readonly<Record<string, object>>): Promise<string[]> {
  const events = await eventNames();
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: NOON });
  vi.advanceTimersByTime(OPEN_MS);
  Math.random = () => 0.5;
  TcpClient.prototype.sendQueue = () => {};
  const requests = noteQuestions();
  const all = Object.assign(watched(tables), { getMonsterLocation: () => undefined });

  /** What comes of it without any feature. */
  const ofGame = new Map<string, ReadonlySet<string>>();
  /** Features that have a place among the logics are told by name; nobody stands there yet. */
  const callsFor = new Map<string, ReadonlySet<string>>();
  let missing = new Set<string>();
  Object.setPrototypeOf(Logics, new Proxy({}, { get: (_none, name) => void missing.add(String(name)) }));
  const game = new OwnGame(all, requests, events);
  const byGame = readByGame();
  learn(byGame, passSecond);
  game.look();
  const lines: [name: string, line: string][] = [];
  for (const one of byGame) {
    const raised = new Set<string>();
    raisedBy.set(one.name, raised);
    callsFor.set(one.name, (missing = new Set()));
    for (const [how, facts] of toldBy(game, one)) {
      if (facts.length) lines.push(['game', lineOf(one.name, how, facts)]);
      ofGame.set(`${one.name} ${how}`, new Set(facts));
      for (const name of game.raised) raised.add(name);
    }
  }
  Object.setPrototypeOf(Logics, Object.prototype);
  for (const [name, how, facts] of waitsOf(game)) {
    lines.push(['game', lineOf(name, how, facts)]);
    ofGame.set(`${name} ${how}`, new Set(facts));
  }
  for (const [name, how, facts] of afterOthers(game, byGame)) if (facts.length) lines.push(['game', lineOf(name, how, facts)]);

  const toldTo = (name: string, script: FeatureScript): string[] => {
    const { module } = script;
    const own = new OwnGame(all, requests, events);
    comeBy(features[name].opens?.isHere);
    own.heard.clear();
    own.look(module);
    const begins = own.begin(module);
    const news = [...own.heard];
    const listens = [...new Set(news.map((event) => `hears ${own.nameOf(event)}`))].sort();
    const hears = readByGame().filter(({ name: told }) =>
      [...raisedBy.get(told)!].some((event) => own.heard.has(event)) || [...callsFor.get(told)!].some((logic) => Reflect.get(Logics, logic) === module),
    );
    const ofServer = [...handlersOf(script)].flatMap(readBy);
    const told = [...ofServer, ...hears];
    learn(told, passSecond);
    own.look(module);
    // All is asked for anew.
    const again = own.after(() => void module.execute(WorldEvent.loginOk, []), module);
    const keyed = new Map<Told, readonly Keyed[]>();
    const answers = told.flatMap((one) => {
      // Each time he knows all else, whatever came before.
      for (const other of ofServer) other.hand(BEFORE);
      passSecond();
      own.look(module);
      return [...toldBy(own, one, module, keyed)].flatMap(([how, facts]) => {
        const fresh = facts.filter((fact) => !ofGame.get(`${one.name} ${how}`)?.has(fact));
        return fresh.length ? lineOf(one.name, how, fresh) : [];
      });
    });
    const later = [...happenings(own, module, told, mapOf(name)), ...hearsay(own, module, news, features[name].opens?.functions?.[0])];
    for (const [name, how, facts] of waitsOf(own, module)) later.push([name, how, facts.filter((fact) => !ofGame.get(`${name} ${how}`)?.has(fact))]);
    later.push(...afterOthers(own, ofServer, module), ...switchedOver(own, told, module), ...toldAgain(own, told, keyed, module));
    // What waits for some frames comes now.
    pass(MOST_FRAMES, 1);
    const first = [['begins', '', [...begins, ...listens]], ['logs in again', '', again]] as const;
    return [
      ...first.flatMap(([name, how, facts]) => (facts.length ? lineOf(name, how, facts) : [])),
      ...answers,
      ...later.flatMap((one) => (one[2].length ? lineOf(...one) : [])),
    ];
  };
  for (const [name, script] of Object.entries(scripts)) for (const line of toldTo(name, script)) lines.push([name, line]);
  vi.useRealTimers();
  const names = new Map<string, string[]>();
  for (const [name, line] of lines) names.set(line, [...(names.get(line) ?? []), name]);
  return [...names].map(([line, some]) => `${some.join(', ')} ${line}`);
}

const lineOf = (name: string, how: string, facts: readonly string[]): string => `${name}${how && ` (${how})`}: ${inLines(facts)}`;
const [WIDTH, MOST_LINES, MOST_LETTERS] = [150, 4, 300];

/** Of what is too long a sum. */
function inLines(facts: readonly string[]): string {
  const lines = [''];
  for (const fact of facts) {
    const text = fact.replaceAll('commonLogic.values.', 'commonLogic.');
    const part = text.length > MOST_LETTERS ? `${text.slice(0, MOST_LETTERS)} … ${sumOf([text])}` : text;
    if (lines.at(-1) && lines.at(-1)!.length + part.length > WIDTH) lines.push('');
    lines[lines.length - 1] += `${lines.at(-1) && ' · '}${part}`;
  }
  const shown = lines.length > MOST_LINES ? [...lines.slice(0, MOST_LINES - 1), `… ${facts.length} in all, ${sumOf(facts)}`] : lines;
  return shown.join('\n    ');
}
