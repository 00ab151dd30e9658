import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { clientTexts } from '#game/net/clientTexts';
import { Commands } from '#game/net/Commands';
import { actionAnswers } from '#game/net/commands/actionAnswers';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { luckyLists } from '#game/net/commands/luckyLists';
import { MsgAction } from '#game/net/commands/MsgAction';
import { stringAnswers } from '#game/net/commands/stringAnswers';
import { type Answers, FeatureHandler } from '#game/net/FeatureHandler';
import { LuckyListAction } from '#game/net/LuckyListAction';
import { StringId } from '#game/net/StringId';
import { XByteArray } from '#game/net/XByteArray';

/*
 * Answers of the server that are made up while they are read: no two numbers in them are alike, and what has to be known is.
 */

/** Which number stands at a place of an answer. */
export type Sample = (at: number) => number;
export const FIRST: Sample = (at) => at + 2;
/** What was told earlier about the same. */
export const BEFORE: Sample = (at) => (at ? at + 32 : 2);
/** The first number often tells what the others are. */
const KINDS: readonly number[] = [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18];
/** An hour from now, as the server writes it. */
const SOON = 20_260_311_130_000;
const [ONE_MINUTE, ONE_HOUR] = [100, 10_000];
const ofKind = (kind: number): readonly [how: string, sample: Sample] => [`of ${kind}`, (at) => (at ? at + 12 + 10 * kind : kind)];
/** The first number tells what the others are: moments, an hour and more from now. */
export const inMoments = (kind: number, hours = 0): readonly [how: string, sample: Sample] => [
  `of ${kind}, moments`, (at) => (at ? SOON + ONE_HOUR * hours + ONE_MINUTE * at : kind),
];
export const further: readonly (readonly [how: string, sample: Sample])[] = [
  ['more', (at) => (at ? at + 12 : 2)],
  ...KINDS.map(ofKind),
  ...[1, 2].map((kind) => inMoments(kind, kind - 1)),
  ['of 1, later moments', (at) => (at ? SOON + 2 * ONE_HOUR + ONE_MINUTE * at : 1)],
  ...['a moment', 'a later one'].map((how, i) => [how, (at: number) => SOON + ONE_HOUR * i + ONE_MINUTE * at] as const),
  ...['ones', 'twos', 'threes'].map((how, i) => [how, () => i + 1] as const),
  // What counts only where something else is not so.
  ...[0, 1].map((half) => [half ? 'half of it' : 'the other half', (at: number) => (at && at % 2 === half ? 0 : at + 2)] as const),
  ['zeros', () => 0],
];
const forgeActs = Object.values(EquipForgeAction).flatMap((act) => [...(KINDS.includes(act) ? [] : [ofKind(act)]), inMoments(act)]);
export const withoutKinds = further.filter(([how]) => !how.startsWith('of '));
/** Numbers that nobody has: who looks for one of them, in a table or among what he keeps, is told of one that is there. */
const LEAST_UNKNOWN = 300;
const STEP = 7;
const unknown: readonly Sample[] = [(at) => LEAST_UNKNOWN + 1 + STEP * at, (at) => LEAST_UNKNOWN + 501 + STEP * at];
const MOST_PLACES = 200;
const isUnknown = (id: number): boolean => unknown.some((sample) => id >= sample(0) && id < sample(MOST_PLACES) && (id - sample(0)) % STEP === 0);
const IN_A_LIST = 2;
const [PARTS, IN_A_PART] = [3, 4];

/** Something that the server tells. */
export class Told {
  /** Places of lengths. */
  readonly lengths = new Set<number>();
  /** What stands where somebody looks for something that is there. */
  readonly known = new Map<number, () => number | undefined>();

  /** Places of texts that are made of numbers, with the signs between their parts and within these. */
  readonly signs = new Map<number, string[]>();
  /** What has come of it so far, whatever the numbers were. */
  readonly said = new Set<string>();
  /** What the player has read or got to see by it. */
  readonly seen = new Set<string>();

  constructor(readonly name: string, readonly take: (body: XByteArray) => void) {}

  /** The same as an answer to each act of a channel that features share, with plain numbers and with moments. */
  get ofActs(): readonly (readonly [how: string, sample: Sample])[] { return this.name === 'EQUIPFORGE' ? forgeActs : []; }

  /** Hands it over. Gives the numbers in it, and what was wrong. */
  hand(sample: Sample): { given: readonly number[]; error?: string } {
    const { error: report } = console;
    for (;;) {
      const body = new MadeUp(this, sample);
      const { given } = body;
      let at = 0;
      let message: string | undefined;
      const fail = (error: unknown): void => {
        if (message !== undefined) return;
        at = given.length - 1;
        ({ message } = error as Error);
      };
      // What a listener fails at is only reported: there too a number may be a length.
      console.error = (_what: unknown, error?: unknown) => { if (error instanceof Error && isOfLength(error.message)) fail(error); };
      try {
        this.take(body);
      } catch (error) {
        fail(error);
      }
      console.error = report;
      if (message === undefined) return { given };
      if (!isOfLength(message) || this.lengths.has(at)) return { given, error: message };
      this.lengths.add(at);
    }
  }
}

const isOfLength = (message: string): boolean => /^a (list|value) of/.test(message);

/** The body of an answer that is made up while it is read. */
class MadeUp extends XByteArray {
  readonly given: number[] = [];

  constructor(private readonly of: Told, private readonly sample: Sample) { super(); }

  private next(most: number): number {
    // Whoever has looked at its act reads it from the start.
    if (!this.pos) this.given.length = 0;
    const at = this.given.length;
    this.pos = at + 1;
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
    const at = this.given.length;
    const signs = this.of.signs.get(at);
    if (signs && this.sample(at)) return this.written(signs);
    const number = this.next(2 ** 53);
    return number ? `Lan ${number}` : '';
  }

  private written([sign, ...inner]: readonly string[], length = inner.length ? PARTS : PARTS * IN_A_PART): string {
    return Array.from({ length }, () => (inner.length ? this.written(inner, IN_A_PART) : this.next(2 ** 53))).join(sign);
  }
}

// ---- all that the server tells

export const namesOf = (numbers: Readonly<Record<string, number>>): ReadonlyMap<number, string> =>
  new Map(Object.entries(numbers).map(([name, id]) => [id, name]));
const [commands, actions, strings] = [Commands, ActionId, StringId].map(namesOf);

type Target<T> = string | ((value: T) => void);
function give<T>(target: Target<T>, value: T): void {
  if (typeof target === 'function') target(value);
  else Common.evtMgr.dispatch(target, value);
}

/** What a handler reads, by command and act. */
export function readBy(handler: FeatureHandler): Told[] {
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

const text = (name: string, target: Target<string>): Told => new Told(name, (body) => give(target, body.readUTFBytes()));

/** What the game itself reads, for its logics and for features that hear of it. */
export function readByGame(): Told[] {
  const { msgAction } = Game.commander;
  const own = Object.getOwnPropertyNames(MsgAction.prototype).filter((name) => /^_?on[A-Z]/.test(name)) as '_onEnterMap'[];
  return [
    ...Object.values(Game.commander).flatMap((handler) => (handler instanceof FeatureHandler ? readBy(handler) : [])),
    ...own.map((name) => action(name, (answer) => msgAction[name](answer))),
    ...[...actionAnswers].map(([id, target]) => action(actions.get(id)!, target)),
    ...[...stringAnswers].map(([id, target]) => text(`STRING ${strings.get(id)}`, target)),
    ...[...clientTexts].map(([type, target]) => text(`TEXT ${type}`, target)),
    ...[...luckyLists].map(([type, name]) => new Told(`LUCKYLIST ${type}`, (body) => give(name as string, assign(LuckyListAction.from(body), { type })))),
  ];
}

// ---- what is looked for

/** Numbers that were looked for in vain, and what could have been found there. */
const missed = new Map<number, () => number | undefined>();
let isLearning = false;
const MOST_IDS = 7;
function miss(number: number, ids: () => Iterable<unknown>): void {
  if (missed.has(number)) return;
  const place = missed.size;
  missed.set(number, () => {
    const all = [...ids()].map(Number).filter((id) => id > 0 && !isUnknown(id)).slice(0, MOST_IDS);
    return all[place % all.length] as number | undefined;
  });
}

export const rows = new WeakSet<object>();
/** Tables that note which rows nobody finds. */
export function watched(tables: Readonly<Record<string, object>>): object {
  for (const table of Object.values(tables)) for (const row of Object.values(table) as unknown[]) if (typeof row === 'object' && row) rows.add(row);
  const watch = (table: object): object => new Proxy(table, {
    get(all, id) {
      const row = (all as Record<string | symbol, unknown>)[id];
      if (isLearning && row === undefined && typeof id === 'string') miss(Number(id), () => Object.keys(all));
      return row;
    },
  });
  return Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, watch(table)]));
}

const { get } = Map.prototype;
const { split, includes } = String.prototype;
/** Texts that were taken apart, by the number in them, with the signs that were looked for, from the outer ones to the inner ones. */
const cut = new Map<number, string[]>();
function noteCut(text: string, sign: unknown): void {
  const number = Number(/^(?:Lan )?(\d{3,})$/.exec(text)?.[1]);
  if (!number || typeof sign !== 'string' || !sign.trim()) return;
  const signs = cut.get(number) ?? cut.set(number, []).get(number)!;
  if (!signs.includes(sign)) signs.push(sign);
}

/** Tells everything with unknown numbers, and remembers which of them have to be known. */
export function learn(all: readonly Told[], wait: () => void): void {
  isLearning = true;
  Map.prototype.get = function (this: Map<unknown, unknown>, key) {
    const value = get.call(this, key) as unknown;
    if (value === undefined && typeof key === 'number' && key > LEAST_UNKNOWN && this.size && this !== missed) miss(key, () => this.keys());
    return value;
  };
  String.prototype.split = function (this: string, ...how: [never, never]) {
    noteCut(String(this), how[0]);
    return split.apply(this, how);
  };
  String.prototype.includes = function (this: string, ...how) {
    noteCut(String(this), how[0]);
    return includes.apply(this, how);
  };
  for (const sample of unknown) for (const one of all) {
    missed.clear();
    cut.clear();
    const { given } = one.hand(sample);
    wait();
    for (const [at, number] of given.entries()) {
      const known = missed.get(number);
      if (known && !one.known.has(at)) one.known.set(at, known);
      // A part of a text may be made of several itself.
      const start = [...one.signs.keys()].findLast((place) => place <= at && at < place + PARTS * IN_A_PART) ?? at;
      const signs = new Set([...(one.signs.get(start) ?? []), ...(cut.get(number) ?? [])]);
      if (signs.size) one.signs.set(start, [...signs]);
    }
  }
  Map.prototype.get = get;
  Object.assign(String.prototype, { split, includes });
  isLearning = false;
}
