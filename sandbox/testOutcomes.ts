import { vi } from 'vitest';
import { frames } from '#engine/frames';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { isAskedAgain, loseAnswers } from '#game/net/once';
import { HEADER_LENGTH } from '#game/net/protocol';
import type { Field } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import { MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { sumOf } from './testRules';

/*
 * What comes of something in the game, in words: what it asks the server for, says, opens and tells others, now and later.
 */

export type Deed = (...values: unknown[]) => unknown;

export const told: string[] = [];
/** Others follow what has changed: what they do is told, but not what they tell each other. */
let isAside = false;
export const tell = (what: string): void => void told.push(what);
const textOf = (text: unknown): string => String(text).replace(/<[^>]+>/g, '').replace(/\s+/g, ' ').trim();
/** Moments of the present. */
const isMoment = (value: number): boolean => value > 9e11 && value < 2.5e12;

export function plain(value: unknown, depth = 2): string {
  if (value === undefined || value === null) return '-';
  if (typeof value === 'string') return `"${textOf(value)}"`;
  if (typeof value === 'number') return isMoment(value) ? new Date(value + ZONE_MS).toISOString().slice(5, 16).replace('T', ' ') : String(value);
  if (typeof value !== 'object') return typeof value === 'function' ? value.name || '()' : String(value);
  if (value instanceof Item) return `item ${value.itemTypeId}`;
  if (!depth) return '…';
  if (Array.isArray(value)) return `[${value.slice(0, MOST_MEMBERS).map((one) => plain(one, depth - 1)).join(' ')}${value.length > MOST_MEMBERS ? ' …' : ''}]`;
  if (![Object.prototype, null].includes(Object.getPrototypeOf(value) as null)) return (value.constructor as { name: string }).name;
  return `{${Object.entries(value)
    .filter(([, one]) => typeof one !== 'function')
    .slice(0, MOST_MEMBERS)
    .map(([key, one]) => `${key} ${plain(one, depth - 1)}`)
    .join(', ')}}`;
}
const ZONE_MS = 7 * 3_600_000;
const MOST_MEMBERS = 6;

const commandNames = new Map(Object.entries(Commands).map(([name, id]) => [id as number, name.replace(/^MSG_/, '')]));
/** The values that a packet is made of, by their names. */
let described: string | undefined;

/** "EMAIL 2 1": the act, then its numbers. */
function requestWords(bytes: Uint8Array): string {
  const body = new DataView(bytes.buffer, HEADER_LENGTH);
  const number = bytes[HEADER_LENGTH - 2] | (bytes[HEADER_LENGTH - 1] << 8);
  const command = commandNames.get(number) ?? `command ${number}`;
  if (described !== undefined) return `${command} ${described}`;
  const head = body.byteLength % 8;
  const numbers = Array.from({ length: (body.byteLength - head) / 8 }, (_, i) => Number(body.getBigInt64(head + 8 * i, true)));
  if ((head !== 1 && head !== 2) || numbers.some((one) => Math.abs(one) > 1e10 && !isMoment(one))) {
    return `${command} ${bytesOf(bytes.subarray(HEADER_LENGTH))}`;
  }
  // The generic request is filled up.
  while (head === 2 && numbers.at(-1) === 0) numbers.pop();
  return [command, head === 1 ? body.getUint8(0) : body.getUint16(0, true), ...numbers.map((one) => plain(one))].join(' ');
}

/** Texts among them can be read. */
const bytesOf = (bytes: Uint8Array): string =>
  Buffer.from(bytes)
    .toString('latin1')
    .split(/([ -~]{4,})/)
    .map((part, i) => (i % 2 ? `"${part}"` : [...Buffer.from(part, 'latin1')].join('.')))
    .filter(Boolean)
    .join(' ')
    .slice(0, MOST_LETTERS);
const MOST_LETTERS = 70;

interface Timer {
  id: number;
  caller: unknown;
  run: Deed;
  ms: number;
  values: unknown[];
  words: string;
}
/** Numbers of timers are no amounts. */
const FIRST_TIMER = 7_000_000;
export const isTimer = (value: unknown): boolean => typeof value === 'number' && value > FIRST_TIMER && value <= lastTimer;
let timers: Timer[] = [];
let lastTimer = FIRST_TIMER;

function wait(words: string, ms: number, caller: unknown, run: Deed, values: unknown[] = []): number {
  lastTimer += 1;
  // Whoever asks for something but once waits for its answer.
  if (run.name === 'tellSilence') isOnce = true;
  else timers.push({ id: lastTimer, caller, run, ms, values, words });
  return lastTimer;
}
let isOnce = false;

const seconds = (ms: number): string => `${Math.round(ms / 100) / 10} s`;
/** What comes at once, or with the next frames, is told without its time. */
const SOON_MS = 200;
const MOST_TIMERS = 12;

/** What has begun goes on: each thing once, however often it comes back. */
function goOn(...own: readonly unknown[]): void {
  const gone = new Set<unknown>();
  for (let i = 0; i < MOST_TIMERS && timers.length; i++) {
    const { caller, run, values, words } = timers.sort((one, other) => one.ms - other.ms).shift()!;
    if (gone.has(run)) continue;
    gone.add(run);
    const before = told.length;
    isAside = caller !== null && !own.includes(caller);
    try {
      run.apply(caller, values);
    } catch {
      // It needs more than there is here.
    }
    isAside = false;
    if (told.length > before) told[before] = `${words} ${told[before]}`.trim();
    else if (words && words !== 'no:' && (caller === null || own.includes(caller))) tell(words.replace(':', ''));
  }
}

function watchTimers(): void {
  const { timMgr } = Common;
  const after = (caller: unknown, run: Deed, ms: number, ...values: unknown[]): number =>
    wait(ms > SOON_MS ? `in ${seconds(ms)}:` : '', ms, caller, run, values);
  const nextFrame = (caller: unknown, run: Deed, ...values: unknown[]): void => void wait('', 0, caller, run, values);
  const drop = (isMeant: (timer: Timer) => boolean): void => void (timers = timers.filter((timer) => !isMeant(timer)));
  Object.assign(timMgr, {
    setTimeout: after,
    setInterval: (caller: unknown, run: Deed, ms: number, ...values: unknown[]) => wait(`every ${seconds(ms)}:`, ms, caller, run, values),
    setMoment: (caller: unknown, run: Deed, moment: number, ...values: unknown[]) =>
      wait(`at ${plain(moment)}:`, moment - timMgr.serverTime, caller, run, values),
    frameOnce: (caller: unknown, run: Deed, _count: number, ...values: unknown[]) => nextFrame(caller, run, ...values),
    frameLoop() {},
    clearTask: (id: number) => drop((timer) => timer.id === id),
    clear: (caller: unknown, run: unknown) => drop((timer) => timer.caller === caller && timer.run === run),
    clearAll: (caller: unknown) => drop((timer) => timer.caller === caller),
  });
  Object.assign(frames, {
    loop() {},
    once: (_count: number, caller: unknown, run: Deed, ...values: unknown[]) => nextFrame(caller, run, ...values),
    callLater: nextFrame,
  });
}

/** What he is asked he denies first, then he agrees. */
function answer(data: unknown): void {
  if (typeof data !== 'object' || data === null) return;
  const { handler, okHandler, confirmHandler, param } = data as Record<string, unknown>;
  if (typeof handler === 'function') {
    wait('no:', 0, null, handler as Deed, [MessageBoxResult.second]);
    wait('yes:', 0, null, (...values) => (handler as Deed)(...values), [MessageBoxResult.first]);
  }
  const agreed = okHandler ?? confirmHandler;
  if (typeof agreed === 'function') wait('yes:', 0, null, agreed as Deed, [param, true]);
}

/** A window that stands open: what is done with it is told. */
const shownAs = (screen: string): object =>
  new Proxy(
    {},
    { get: (_none, name) => () => tell(`${screen}.${String(name)}`), set: (_none, name, value) => (tell(`${screen}.${String(name)} = ${plain(value)}`), true) },
  );

function watchScreens(): void {
  const opens = (name: string, data?: unknown): null => {
    const { text, content } = (typeof data === 'object' && data !== null ? data : {}) as { text?: string; content?: string };
    tell(`opens ${name}${data === undefined || data === null ? '' : ` ${plain(text ?? content ?? data)}`}`);
    answer(data);
    return null;
  };
  const nameOf = (screen: object): string => (typeof screen === 'function' ? screen : screen.constructor).name || 'a window';
  Common.dlgMgr = {
    openByName: (feature: string, name: string, data?: unknown) => opens(`${feature}.${name}`, data),
    open: (screen: object, data?: unknown) => opens(nameOf(screen), data),
    toggleOpenDialog: (screen: object, data?: unknown) => opens(nameOf(screen), data),
    show: (screen: object) => opens(nameOf(screen)),
    close: (screen: object) => tell(`closes ${nameOf(screen)}`),
    closeAll: () => tell('closes all'),
    getDialog: () => null,
    getDialogByName: (_feature: string, name: string) => shownAs(name),
    hasDialog: () => false,
    isOpenDlg: () => false,
  } as never;
  Object.assign(Common.moduleMgr, {
    getScreen: (feature: string, name: string) => tell(`shows ${feature}.${name}`),
    loadModule() {}, functionOpened() {}, activityStarted() {},
  });
}

/** Where he is led on the map. */
const leads = /^(autoRun|run)\w*To/;

function watchWays(): void {
  for (const logic of [Logics.mapLogic, Logics.walkLogic] as object[])
    for (const name of Object.getOwnPropertyNames(Object.getPrototypeOf(logic)).filter((one) => leads.test(one)))
      Object.assign(logic, { [name]: (...values: unknown[]) => tell(`runs to ${values.map((one) => plain(one)).join(' ')}`) });
}

function watchTexts(): void {
  for (const way of ['showSystemTips', 'showMouseTips', 'showMultiLineTips', 'showPosLineTips', 'showBroadcastText'])
    Object.assign(Logics.messageLogic, { [way]: (text: string) => tell(`"${textOf(text)}"`) });
  Object.assign(Logics.messageLogic, { post: ({ text, channel }: { text: string; channel: number }) => tell(`chat ${channel} "${textOf(text)}"`) });
}

/** What leads out of the game, or to money. */
const waysOut = [
  'gotoURL', 'forceReload', 'feedbackApp', 'showService', 'gotoPay', 'buyDirect', 'apkBuyDirect', 'showPopupEvent', 'showVipMemberBanner', 'logRoleCreate',
  'logRoleLogin',
];

function watchRequests(): void {
  const server = {
    connected: true,
    sendLoop() {},
    close: () => tell('ends the connection'),
    connectServer: (...values: unknown[]) => tell(`connects ${plain(values)}`),
    sendQueue(packet: XByteArray, needClear = true, length = 0) {
      const count = length || packet.length;
      isOnce = false;
      if (!isAskedAgain(packet.storage, count)) tell(`${requestWords(packet.storage.slice(0, count))}${isOnce ? ' once' : ''}`);
      if (needClear) packet.clear();
    },
  };
  Object.defineProperty(Game, 'server', { get: () => server, set() { tell('connects anew'); } });
  const handler = FeatureHandler.prototype as unknown as { request(command: number, layout: Field<unknown>, values: unknown, act?: number): void };
  const { request } = handler;
  handler.request = function (command, layout, values, act) {
    described = [act ?? [], plain(values)].flat().join(' ');
    try {
      request.call(this, command, layout, values, act);
    } finally {
      described = undefined;
    }
  };
  for (const way of waysOut) Object.assign(Game, { [way]: (...values: unknown[]) => tell([way, ...values.map((one) => plain(one))].join(' ')) });
  vi.stubGlobal('fetch', (url: string) => {
    tell(`HTTP ${url}`);
    return new Promise(() => {});
  });
}

/** Totals and red dots follow whatever has changed. */
const followsAll = /^(ATTRIBUTEMAP|commonConditionChange|bossNumRefresh|updateHintInfo|openFunDataChange)$/;
/** Names that are made at the start have another number in each version. */
const isMade = /^n\d+$/;

/** What it tells others, but not what these tell then. */
function watchNews(names: ReadonlyMap<string, string>): void {
  const { evtMgr } = Common;
  const { dispatch } = evtMgr;
  let depth = 0;
  const watched = (name: string, ...values: unknown[]): unknown => {
    const known = names.get(name) ?? (isMade.test(name) ? '' : name);
    if (!depth && !isAside && known && !followsAll.test(known)) tell(`~${[known, ...values.map((one) => plain(one, 1))].join(' ')}`);
    depth += 1;
    try {
      return Reflect.apply(dispatch, evtMgr, [name, ...values]) as unknown;
    } finally {
      depth -= 1;
    }
  };
  Object.assign(evtMgr, { dispatch: watched });
}

/** What has changed is told to red dots and to offers: only then do they follow. */
function watchFollowers(): void {
  const { dotLogic } = Logics;
  const { recount } = dotLogic;
  const tellOnce = (what: string): void => void (isAside || told.includes(what) || tell(what));
  dotLogic.recount = (dots) => {
    if (dots.funId) tellOnce('dots');
    recount.call(dotLogic, dots);
  };
  const { prototype } = CommonActivityMainData;
  const { dataChanged } = prototype;
  prototype.dataChanged = function () {
    tellOnce('offers');
    dataChanged.call(this);
  };
}

type Listener = readonly [caller: object | null, listener: never, times: number];
interface Bus { lists: Map<string, { items: readonly ({ caller: object | null; listener: unknown; times: number } | null)[] }> }
/** Who listened before a deed, of the news at which it has changed that. */
const listeners = new Map<string, readonly Listener[]>();

/** From now on each deed finds the same listeners. */
export function keepListeners(): void {
  const { evtMgr } = Common;
  const { listen, cancel } = evtMgr;
  const keep = (name: string): void => {
    const items = (evtMgr as unknown as Bus).lists.get(name)?.items ?? [];
    if (!listeners.has(name)) listeners.set(name, items.flatMap((one): Listener[] => (one ? [[one.caller, one.listener as never, one.times]] : [])));
  };
  Object.assign(evtMgr, {
    listen: (...values: Parameters<typeof listen>) => (keep(values[0]), listen.apply(evtMgr, values)),
    cancel: (...values: Parameters<typeof cancel>) => (keep(values[0]), cancel.apply(evtMgr, values)),
  });
  restoreListeners = () => {
    for (const [name, all] of listeners) {
      cancel.call(evtMgr, name);
      for (const one of all) listen.call(evtMgr, name, ...one);
    }
    listeners.clear();
  };
}
let restoreListeners = (): void => {};

/** From now on nothing leaves the game, nothing is shown, and no time passes: all that is noted. */
export function watchAll(files: Readonly<Record<string, object>>): void {
  const names = new Map<string, string>();
  for (const [name, one] of Object.values(files).flatMap((file) => Object.entries(file) as [string, unknown][])) {
    const members = typeof one === 'object' && one !== null ? Object.entries(one) : [[name, one] as const];
    for (const [key, value] of members) if (typeof value === 'string' && isMade.test(value)) names.set(value, key);
  }
  watchRequests();
  watchTimers();
  watchScreens();
  watchTexts();
  watchWays();
  watchFollowers();
  watchNews(names);
}

const MOST_OUTCOMES = 8;

/** Lets a deed run, and what it has begun; `own` are those whose news count. */
export function outcomesOf(run: () => unknown, ...own: readonly unknown[]): string[] {
  told.length = 0;
  run();
  goOn(...own);
  const rest = told.slice(MOST_OUTCOMES);
  return rest.length ? [...told.slice(0, MOST_OUTCOMES), `and ${rest.length} more, ${sumOf(rest)}`] : [...told];
}

/** What a deed has begun more than once, when it is done twice: the earlier one goes on beside the later. */
export function leftBehind(deed: () => unknown): string[] {
  timers = [];
  for (let i = 0; i < 2; i++) deed();
  const lasting = timers.filter(({ ms, run }) => ms > SOON_MS && run.name);
  const words = lasting
    .filter((one) => lasting.some((other) => other !== one && other.run === one.run && other.caller === one.caller))
    .map((one) => one.words.replace(':', ''));
  return [...new Set(words)];
}

/** Whatever was asked for or has begun is over. */
export function forget(): void {
  loseAnswers();
  restoreListeners();
  timers = [];
}
