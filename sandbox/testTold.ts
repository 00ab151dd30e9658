import { readdirSync, readFileSync } from 'node:fs';
import { vi } from 'vitest';
import { TimerManager } from '#core/TimerManager';
import { assign } from '#engine/assign';
import { Latest } from '#engine/Latest';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { NotifyData } from '#game/mainscreen/NotifyData';
import type { FeatureScript } from '#game/module/features';
import { Dots } from '#game/module/Dots';
import { Hub } from '#game/module/hub';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { clientTexts } from '#game/net/clientTexts';
import { Commander } from '#game/net/Commander';
import { Commands } from '#game/net/Commands';
import { actionAnswers } from '#game/net/commands/actionAnswers';
import { luckyLists } from '#game/net/commands/luckyLists';
import { MsgAction } from '#game/net/commands/MsgAction';
import { stringAnswers } from '#game/net/commands/stringAnswers';
import { type Answers, FeatureHandler } from '#game/net/FeatureHandler';
import { LuckyListAction } from '#game/net/LuckyListAction';
import { StringId } from '#game/net/StringId';
import { TcpClient } from '#game/net/TcpClient';
import { XByteArray } from '#game/net/XByteArray';
import { WorldEvent } from '#game/WorldEvent';
import { handlersOf } from '../tools/faults/requestsOf';
import { answersOf, noteQuestions, type Scripts } from './testKnown';
import { sumOf } from './testRules';

/*
 * What comes of all that the server tells. Each feature has a game of its own, in which it is told everything that it reads or hears of, with numbers
 * that are told apart; then once more with others.
 */

// ---- answers that are made up

/** Which number stands at a place of an answer. */
type Sample = (at: number) => number;
const FIRST: Sample = (at) => at + 2;
/** The first number often tells what the others are. */
const KINDS = [1, 3, 4, 5, 6, 7, 8];
/** An hour from now, as the server writes it. */
const SOON = 20_260_311_130_000;
const ONE_MINUTE = 100;
const further: readonly (readonly [how: string, sample: Sample])[] = [
  ['more', (at) => (at ? at + 12 : 2)],
  ...KINDS.map((kind) => [`of ${kind}`, (at: number) => (at ? at + 12 + 10 * kind : kind)] as const),
  ...[1, 2].map((kind) => [`of ${kind}, moments`, (at: number) => (at ? SOON + ONE_MINUTE * at : kind)] as const),
  ['ones', () => 1],
  ['zeros', () => 0],
];
const withoutKinds = further.filter(([how]) => !how.startsWith('of '));
/** Numbers that nobody has: who looks for one of them, in a table or among what he keeps, is told of one that is there. */
const LEAST_UNKNOWN = 300;
const unknown: readonly Sample[] = [(at) => LEAST_UNKNOWN + 1 + 7 * at, (at) => LEAST_UNKNOWN + 501 + 7 * at];
const IN_A_LIST = 2;

/** Something that the server tells. */
class Told {
  /** Places of lengths. */
  readonly lengths = new Set<number>();
  /** What stands where somebody looks for something that is there. */
  readonly known = new Map<number, () => number>();

  /** `said`: what has come of it so far, whatever the numbers were; some of one kind share it. */
  constructor(readonly name: string, readonly take: (body: XByteArray) => void, readonly said = new Set<string>(), readonly hasKinds = true) {}

  /** Hands it over. Gives the numbers in it, and what was wrong. */
  hand(sample: Sample): { given: readonly number[]; error?: string } {
    for (;;) {
      const body = new MadeUp(this, sample);
      const { given } = body;
      try {
        this.take(body);
        return { given };
      } catch (error) {
        const at = given.length - 1;
        const { message } = error as Error;
        if (!/^a (list|value) of/.test(message) || this.lengths.has(at)) return { given, error: message };
        this.lengths.add(at);
      }
    }
  }
}

/** The body of an answer that is made up while it is read. */
class MadeUp extends XByteArray {
  readonly given: number[] = [];

  constructor(private readonly of: Told, private readonly sample: Sample) { super(); }

  private next(most: number): number {
    const at = this.given.length;
    const number = this.sample(at);
    const value = this.of.lengths.has(at) ? Math.min(IN_A_LIST, number) : number && (this.of.known.get(at)?.() ?? number);
    return (this.given[at] = value > most ? FIRST(at) : value);
  }

  /** A list is longer than that, as long as nobody knows that the last number was its length: then it says so. */
  override get bytesAvailable(): number {
    const at = this.given.length - 1;
    return this.given[at] > IN_A_LIST && !this.of.lengths.has(at) ? this.given[at] - 0.5 : 1000;
  }

  override readByte(): number { return this.next(127); }
  override readUint8(): number { return this.next(255); }
  override readInt16(): number { return this.next(32_767); }
  override readUint16(): number { return this.next(65_535); }
  override readInt32(): number { return this.next(2 ** 31 - 1); }
  override readUint32(): number { return this.next(2 ** 32 - 1); }
  override readInt64(): number { return this.next(2 ** 53); }
  override readMarkup(): string { return this.readUTFBytes(); }
  override readText(): string { return this.readUTFBytes(); }
  override readUTFBytes(): string {
    const number = this.next(2 ** 53);
    return number ? `Lan ${number}` : '';
  }
}

// ---- all that the server tells

const namesOf = (numbers: Readonly<Record<string, number>>): ReadonlyMap<number, string> => new Map(Object.entries(numbers).map(([name, id]) => [id, name]));
const [commands, actions, strings, functions] = [Commands, ActionId, StringId, GameFunNumber].map(namesOf);

type Target<T> = string | ((value: T) => void);
function give<T>(target: Target<T>, value: T): void {
  if (typeof target === 'function') target(value);
  else Common.evtMgr.dispatch(target, value);
}

/** What a handler reads, by command and act. */
function readBy(handler: FeatureHandler): Told[] {
  const read = Object.entries(handler['answers']).flatMap(([command, answer]: [string, Answers[number]]) => {
    const name = commands.get(Number(command))?.replace('MSG_', '') ?? command;
    return answer.acts ? Object.entries(answer.acts).map(([act, one]) => new Told(`${name} ${act}`, one)) : [new Told(name, answer)];
  });
  return [...read, ...Object.entries(handler.actions ?? {}).map(([id, take]) => action(actions.get(Number(id)) ?? id, take))];
}

const action = (name: string, target: Target<ActionAnswer>): Told =>
  new Told(`ACTION ${name}`, (body) => {
    const [param1, param2, param3, param4, param5, param6] = Array.from({ length: 6 }, () => body.readInt64());
    give(target, assign(new ActionAnswer(), { userID: Game.player.id, param1, param2, param3, param4, param5, param6 }));
  });

/** What stands between the parts of a text, and between the numbers of a part. */
const signs = ['|', '|-', '|,', '|*', ',-', '-'] as const;
const [PARTS, IN_A_PART] = [3, 4];
/** Numbers in a text: nobody says how it is written, so it comes in each way. */
function texts(name: string, target: Target<string>): Told[] {
  const said = new Set<string>();
  return signs.map(([outer, inner = outer]) => new Told(`${name} 2${inner}3${outer}4`, (body) => {
    const parts = Array.from({ length: PARTS }, () => Array.from({ length: IN_A_PART }, () => body.readInt64()));
    give(target, parts[0][0] ? parts.map((part) => part.join(inner)).join(outer) : '');
  }, said, false));
}

/** What the game itself reads, for its logics and for features that hear of it. */
function readByGame(): Told[] {
  const { msgAction } = Game.commander;
  const own = Object.getOwnPropertyNames(MsgAction.prototype).filter((name) => /^_?on[A-Z]/.test(name)) as '_onEnterMap'[];
  return [
    ...Object.values(Game.commander).flatMap((handler) => (handler instanceof FeatureHandler ? readBy(handler) : [])),
    ...own.map((name) => action(name, (answer) => msgAction[name](answer))),
    ...[...actionAnswers].map(([id, target]) => action(actions.get(id)!, target)),
    ...[...stringAnswers].flatMap(([id, target]) => texts(`STRING ${strings.get(id)}`, target)),
    ...[...clientTexts].flatMap(([type, target]) => texts(`TEXT ${type}`, target)),
    ...[...luckyLists].map(([type, name]) => new Told(`LUCKYLIST ${type}`, (body) => give(name as string, assign(LuckyListAction.from(body), { type })))),
  ];
}

// ---- what is looked for

/** Numbers that were looked for in vain, and what could have been found there. */
const missed = new Map<number, () => number>();
let isLearning = false;
const MOST_IDS = 7;
function miss(number: number, ids: () => Iterable<unknown>): void {
  if (missed.has(number)) return;
  const place = missed.size;
  missed.set(number, () => {
    const all = [...ids()].slice(0, MOST_IDS).map(Number).filter((id) => id > 0);
    return all[place % all.length] ?? number;
  });
}

const rows = new WeakSet<object>();
/** Tables that note which rows nobody finds. */
const watched = (tables: Readonly<Record<string, object>>): object =>
  Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, new Proxy(table, {
    get(all, id) {
      const row = Reflect.get(all, id) as unknown;
      if (typeof row === 'object' && row) rows.add(row);
      else if (isLearning && typeof id === 'string') miss(Number(id), () => Object.keys(all));
      return row;
    },
  })]));

const { get } = Map.prototype;
/** Tells everything with unknown numbers, and remembers which of them have to be known. */
function learn(all: readonly Told[]): void {
  isLearning = true;
  Map.prototype.get = function (this: Map<unknown, unknown>, key) {
    const value = get.call(this, key) as unknown;
    if (value === undefined && typeof key === 'number' && key > LEAST_UNKNOWN && this.size && this !== missed) miss(key, () => this.keys());
    return value;
  };
  for (const sample of unknown) for (const one of all) {
    missed.clear();
    const { given } = one.hand(sample);
    passSecond();
    for (const [at, number] of given.entries()) {
      const known = missed.get(number);
      if (known && !one.known.has(at)) one.known.set(at, known);
    }
  }
  Map.prototype.get = get;
  isLearning = false;
}

// ---- what is kept

/** Timers are numbered from here on: nobody keeps another number as large. */
const TIMERS = 5e14;
const SECOND_MS = 1000;
/** Whatever takes longer than a second never ends. */
function passSecond(): void {
  pass(SECOND_MS, SECOND_MS / 2);
  for (const task of Common.timMgr['tasks']) if (task.delay > SECOND_MS) task.last += SECOND_MS;
}

/** What is worked out again from all else, or belongs to somebody else. */
const others = [LogicBase, Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub, NotifyData, XByteArray, Latest] as const;
const kinds = new Map<unknown, boolean>();
function isKept(value: object): boolean {
  const { constructor: kind } = value;
  const known = kinds.get(kind) ?? !others.some((one) => value instanceof one);
  kinds.set(kind, known);
  return known;
}

type Image = Map<unknown, unknown>;
type Tell = (fact: string) => void;
const nameOf = (value: unknown): unknown =>
  value instanceof Item ? `item ${value.itemTypeId}` : typeof value === 'object' && value && rows.has(value) ? `row ${(value as { id?: number }).id}` : value;
const isTimer = (value: unknown): boolean => typeof value === 'number' && value >= TIMERS;
const MOST_GONE = 3;

/** Tells what somebody keeps that differs from its image, and renews that. What was `seen` with another one is not told again. */
function compare(root: object, image: Image, name: string, most: number, seen: Set<object>, tell: Tell): void {
  const path = name ? [name] : [];
  const look = (owner: object, known: Image, depth: number, note: Tell): void => {
    const now = new Set<unknown>();
    const meet = (key: unknown, one: unknown): void => {
      if (one === undefined || typeof one === 'function' || typeof key === 'object') return;
      const value = nameOf(one);
      if (typeof value !== 'object' || value === null) {
        now.add(key);
        const before = known.get(key);
        if (before !== value && !isTimer(before) && !isTimer(value)) note(`${[...path, key].join('.')} ${value === '' ? '""' : String(value)}`);
        known.set(key, value);
        return;
      }
      if (!depth || seen.has(value) || !isKept(value)) return;
      seen.add(value);
      now.add(key);
      const part = known.get(key);
      if (part instanceof Map) {
        path.push(String(key));
        look(value, part, depth - 1, note);
        path.pop();
        return;
      }
      // What is new is told in one piece.
      const fresh: Image = new Map();
      known.set(key, fresh);
      const at = path.splice(0);
      const parts: string[] = [];
      look(value, fresh, depth - 1, (fact) => void parts.push(fact));
      path.push(...at);
      if (parts.length) note(`${[...path, key].join('.')} {${parts.join(', ')}}`);
    };
    if (owner instanceof Map) for (const [key, value] of owner) meet(key, value);
    else if (owner instanceof Set) for (const value of owner) meet(value, true);
    else for (const key of Object.keys(owner)) meet(key, Reflect.get(owner, key));
    if (known.size === now.size) return;
    const gone = [...known.keys()].filter((key) => !now.has(key));
    for (const key of gone) known.delete(key);
    if (gone.length > MOST_GONE) note(`${path.join('.')} loses ${gone.length}`);
    else for (const key of gone) note(`${[...path, key].join('.')} gone`);
  };
  look(root, image, most, tell);
}

// ---- a game of one's own

const NOON = Date.UTC(2026, 2, 11, 5);
function standStill(): void {
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
}

const silent = (own: object = {}): object => new Proxy(own, { get: (_own, name) => (Reflect.get(own, name) as unknown) ?? (() => undefined) });
const isPlain = (value: unknown): boolean => ['number', 'string', 'boolean'].includes(typeof value);
/** Ways to open something; all else that managers are asked changes nothing. */
const opens = /^(open|close|toggle|show|getScreen|load|functionOpened|activityStarted)/;
/** These follow whatever changes. */
const follows = /^(ATTRIBUTEMAP|commonConditionChange|updateHintInfo|openFunDataChange)$/;

/** A game in which nobody has been told anything yet, and what its player sees. */
class OwnGame {
  readonly heard = new Set<string>();
  readonly raised = new Set<string>();
  private readonly words: string[] = [];
  private readonly icons = new Map<number, NotifyData>();
  /** Logics that somebody has spoken to since the last look. */
  private readonly touched = new Set<string>();
  private readonly images = new Map<string, Image>();
  private answers = new Map<string, string>();

  constructor(tables: object, private readonly questions: Set<string>, private readonly events: ReadonlyMap<string, string>) {
    // Of the one before nothing goes on.
    Object.assign(TimerManager.Inst(), { tasks: [], frameTasks: [], lastId: TIMERS });
    testGame(tables as never);
    const server = Object.create(TcpClient.prototype) as TcpClient;
    const sends = (packet: XByteArray): void => server.sendQueue(packet);
    Object.assign(Game, { commander: new Commander(), server, trace() {} });
    Game.commander.initCommands();
    Object.assign(Common, { crossServerActionMgr: silent({ sendActTypeForSever: sends, sendByPlayerID: sends }), hotKeyMgr: silent(), trackMgr: silent() });
    Object.assign(Common.timMgr, { serverTimeZone: 420, openServerTime: 2_603_020_000 });
    standStill();
    Object.assign(Game.player, { id: 93, level: 300 });
    Object.assign(Logics.commonLogic, { realmlevel: 4, gmlev: 3 });
    // All functions are open.
    Object.assign(Logics.distributeLogic, { isFunctionOpen: () => true, refusalOf: () => undefined });
    Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [], isActivity: () => false });
    this.watch();
  }

  private watch(): void {
    const { icons, words, raised, heard, touched } = this;
    const iconOf = (fun: number): NotifyData => icons.get(fun) ?? icons.set(fun, new NotifyData(fun)).get(fun)!;
    Object.assign(Logics.mainScreenLogic, { registerIcon: iconOf, getRegisterNotifyData: iconOf });
    const reads = (text: string): void => void words.push(text);
    const ways = ['showSystemTips', 'showMouseTips', 'showMultiLineTips', 'showPosLineTips', 'showBroadcastText'];
    Object.assign(Logics.messageLogic, { ...Object.fromEntries(ways.map((way) => [way, reads])), post: ({ text }: { text: string }) => reads(text) });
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

  /** What has changed since the last look: what the feature and the logics keep, icons, and what the feature answers. */
  look(module?: LogicBase): string[] {
    standStill();
    const found: string[] = [];
    const tell = (fact: string): void => void found.push(fact);
    const { images, touched, icons } = this;
    const imageOf = (owner: string): Image => images.get(owner) ?? images.set(owner, new Map()).get(owner)!;
    const seen = new Set<object>();
    const some = [...touched];
    if (module) compare(module, imageOf(''), '', 5, seen, tell);
    for (const logic of some) compare(Reflect.get(Logics, logic) as object, imageOf(logic), logic, 3, seen, tell);
    const shown = new Map(
      [...icons].map(([fun, { isShow, bubble }]) => [functions.get(fun) ?? fun, `${isShow ? 'stands there' : 'is gone'}${bubble ? ' •' : ''}`]),
    );
    compare(shown, imageOf('icons'), 'icon', 1, seen, tell);
    if (module && found.length) {
      const answers = new Map<string, string>();
      answersOf(module, '', answers);
      for (const [question, answer] of answers)
        if (this.answers.get(question) !== answer && !/^\._|\.size$/.test(question)) tell(`${question.slice(1)}? ${answer}`);
      this.answers = answers;
    }
    touched.clear();
    return found;
  }

  /** Tells it, and gives the numbers in it and all that comes of it. */
  tell(one: Told, sample: Sample, module?: LogicBase): { given: readonly number[]; facts: string[] } {
    const { questions, words, raised, events } = this;
    asked.length = words.length = 0;
    for (const list of [questions, raised]) list.clear();
    const { given, error } = one.hand(sample);
    passSecond();
    const changed = this.look(module);
    const textOf = (value: unknown): unknown => (typeof value === 'function' ? value.name : ((value as { text?: unknown } | null)?.text ?? value));
    const facts = [
      ...words.map((text) => `reads "${text}"`),
      ...asked.filter(([way]) => opens.test(String(way))).map((call) => call.map(textOf).filter(isPlain).join(' ').trim()),
      ...[...questions].map((question) => `asks ${question}`),
      ...changed,
      ...[...raised].map((name) => events.get(name) ?? name).filter((name) => !follows.test(name) && !/^n\d+$/.test(name)).map((name) => `tells ${name}`),
      ...(error ? [`fails: ${error}`] : []),
    ];
    // A text that is written otherwise has no numbers.
    return { given, facts: facts.filter((fact) => !/NaN|undefined/.test(fact)) };
  }
}

// ---- the list

/** What comes of it, whatever the numbers are. */
const shapeOf = (fact: string): string => fact.replace(/\d[\d.]*/g, '#');

/** What comes of an answer and of those like it, each time only what is new. */
function* toldBy(game: OwnGame, one: Told, module?: LogicBase): Generator<[how: string, facts: string[]]> {
  const first = game.tell(one, FIRST, module);
  yield ['', first.facts.filter((fact) => !one.said.has(shapeOf(fact)))];
  for (const fact of first.facts) one.said.add(shapeOf(fact));
  for (const [how, sample] of one.hasKinds && first.given.length > 1 && !one.lengths.has(0) ? further : withoutKinds) {
    const { given, facts } = game.tell(one, sample, module);
    const echo = (fact: string, numbers: RegExp): string =>
      fact.replace(numbers, (number) => String(given[first.given.indexOf(Number(number))] ?? number)).replaceAll('Lan 0', '""');
    const values = /(?<= )\d+/g;
    const expected = new Set(
      first.facts.flatMap((fact) => [echo(fact, /\d+/g), echo(fact, values)]).flatMap((fact) => [fact, fact.replace(/ true$/, ' false')]),
    );
    const isMore = how === 'more';
    const fresh = facts.filter((fact) => !expected.has(fact) && (isMore || !one.said.has(shapeOf(fact))));
    for (const fact of isMore ? first.facts : []) {
      const [, path, value] = /^(\S+) (\d+)$/.exec(fact) ?? [];
      if (path && echo(fact, values) !== fact && !facts.some((other) => other.startsWith(`${path} `))) fresh.push(`${path} stays ${value}`);
    }
    for (const fact of fresh) one.said.add(shapeOf(fact));
    yield [how, fresh];
  }
}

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
  Math.random = () => 0.5;
  TcpClient.prototype.sendQueue = () => {};
  const questions = noteQuestions();
  const all = Object.assign(watched(tables), { getMonsterLocation: () => undefined });

  /** What comes of it without any feature, and what features may hear. */
  const ofGame = new Map<string, ReadonlySet<string>>();
  const raisedBy = new Map<string, Set<string>>();
  const game = new OwnGame(all, questions, events);
  const byGame = readByGame();
  learn(byGame);
  game.look();
  const lines: [name: string, line: string][] = [];
  for (const one of byGame) {
    const raised = new Set<string>();
    raisedBy.set(one.name, raised);
    for (const [how, facts] of toldBy(game, one)) {
      if (facts.length) lines.push(['game', lineOf(one, how, facts)]);
      ofGame.set(`${one.name} ${how}`, new Set(facts));
      for (const name of game.raised) raised.add(name);
    }
  }

  const toldTo = (script: FeatureScript): string[] => {
    const { module } = script;
    const own = new OwnGame(all, questions, events);
    own.heard.clear();
    module.initModule();
    passSecond();
    const hears = readByGame().filter((one) => [...raisedBy.get(one.name)!].some((event) => own.heard.has(event)));
    const told = [...[...handlersOf(script)].flatMap(readBy), ...hears];
    learn(told);
    // He logs in again: all is asked for anew.
    module.execute(WorldEvent.loginOk, []);
    passSecond();
    own.look(module);
    return told.flatMap((one) =>
      [...toldBy(own, one, module)].flatMap(([how, facts]) => {
        const fresh = facts.filter((fact) => !ofGame.get(`${one.name} ${how}`)?.has(fact));
        return fresh.length ? lineOf(one, how, fresh) : [];
      }),
    );
  };
  for (const [name, script] of Object.entries(scripts)) for (const line of toldTo(script)) lines.push([name, line]);
  vi.useRealTimers();
  const names = new Map<string, string[]>();
  for (const [name, line] of lines) names.set(line, [...(names.get(line) ?? []), name]);
  return [...names].map(([line, some]) => `${some.join(', ')} ${line}`);
}

const lineOf = (one: Told, how: string, facts: readonly string[]): string => `${one.name}${how && ` (${how})`}: ${inLines(facts)}`;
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
