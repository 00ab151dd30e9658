import { vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import type { View } from '#engine/View';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { Repeated } from '#game/net/Repeated';
import type { EventPlay } from './testEvents';
import { randomOf } from '../tools/faults/Clock';
import {
  askFreely,
  canPress,
  closeAllBut,
  endWaiting,
  isTab,
  look,
  loseWaiting,
  NOON,
  quietly,
  type Sample,
  type Screen,
  screens,
  show,
  stands,
  takesPresses,
  watchRequests,
} from './testPresses';

/*
 * Buttons that rest by themselves, whatever the server answers: for a moment after a press, while a light runs, or once something is bought.
 */

/** In the first second it is looked more often. */
const [STEP_MS, LATER_MS] = [100, 500];
/** Longer than anything rests; after a pause of this length a press is a new one. */
const MOST_MS = 11_000;

/** What each notification has brought last. */
const brought = new Map<string, readonly unknown[]>();
/** And before, told apart by the first two of its values. */
const all = new Map<string, (readonly unknown[])[]>();
const MOST_BROUGHT = 200;
export const broughtBy = (news: string): readonly (readonly unknown[])[] => [...(all.get(news) ?? [])];

/** Remembers from now on what notifications bring. */
export function hearAll(): void {
  const { dispatch } = EventManager.prototype;
  EventManager.prototype.dispatch = function (this: EventManager, name: string, ...values: unknown[]) {
    brought.set(name, values);
    const known = all.get(name) ?? all.set(name, []).get(name)!;
    if (known.length < MOST_BROUGHT && !known.some(([first, second]) => first === values[0] && second === values[1])) known.push(values);
    return (dispatch as (...all: unknown[]) => unknown).call(this, name, ...values);
  } as typeof dispatch;
}

/** How often something that runs by itself has asked. */
let runs = 0;
function countRuns(): void {
  const kind = Repeated.prototype as unknown as { ask(): void };
  const { ask } = kind;
  kind.ask = function () {
    runs += 1;
    ask.call(this);
  };
}
const runsOn = (node: Sprite): boolean => Object.values(node).some((value) => value instanceof Repeated) || node.children.some(runsOn);

/** What rests on each page, whatever window it stands in. */
const told = new Map<string, Set<string>>();

/** Opens every screen, presses each button there and tells it each of the news that it listens to. */
export function tellRests(samples: Readonly<Record<string, Sample>>): string[] {
  countRuns();
  for (const [Screen, name] of screens) {
    const ui = name.split('.')[1];
    const open = (): View => openAnew(Screen, samples[ui]);
    quietly(() => pressAll(Screen, ui, open));
    let hasRuns = false;
    quietly(() => {
      const view = open();
      hasRuns = runsOn(view);
      tellNews(ui, view, open);
    });
    if (hasRuns) quietly(() => tellRuns(ui, open));
    closeScreen(Screen);
  }
  return [...told].sort(([a], [b]) => (a < b ? -1 : 1)).flatMap(([name, lines]) => [name, ...[...lines].map((line) => `  ${line}`)]);
}

function closeScreen(Screen: Screen): void {
  closeAllBut([]);
  for (const view of Game.uiSprite.children.filter((child) => child instanceof Screen)) quietly(() => view.destroy());
}

/** The same each time, with nobody who waits for anything. */
function openAnew(Screen: Screen, sample: Sample): View {
  closeScreen(Screen);
  Math.random = randomOf(1);
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
  endWaiting();
  return show(new Screen(), sample);
}

interface Pressable {
  path: string;
  node: Sprite;
}

/** Buttons that can be pressed now. */
const freeOn = (view: View): Pressable[] =>
  look(view).filter((seen) => seen.node instanceof Button && !(seen.node instanceof CheckBox) && canPress(seen) && !isTab(seen) && takesPresses(seen.node));

const rests = ({ node }: Pressable): boolean => node.onStage && !takesPresses(node);

/** Pages stand in many windows, and lists have many cells: of those with the same name that ask for something so many are pressed. */
const MOST_ALIKE = 2;
const pressed = new Map<string, number>();

function pressAll(Screen: Screen, ui: string, open: () => View): void {
  let view = open();
  for (const { path } of freeOn(view)) {
    const name = `${pageOf(ui, path)}.${nameOf(path)}`;
    const times = pressed.get(name) ?? 0;
    if (times >= MOST_ALIKE) continue;
    const ready = (): Pressable[] => {
      if (!stands(view)) view = open();
      closeAllBut([view]);
      // No second press of a quick pair.
      wait(1000, 1000);
      endWaiting();
      return freeOn(view);
    };
    const free = ready();
    const one = free.find((button) => button.path === path);
    if (!one) continue;
    const [first] = askFreely(one.node);
    const waiting = free.filter(rests);
    loseWaiting();
    if (!stands(view) || !one.node.onStage || !(first || rests(one))) continue;
    pressed.set(name, times + 1);
    if (first && !times) asking.push({ Screen, ui, path });
    const asksAgain = (): boolean => !rests(one) && (!first || (one.node.visible && askFreely(one.node).includes(first)));
    const ms = waitFor(asksAgain);
    const isForGood = ms >= MOST_MS && (wait(MOST_MS, 1000), !asksAgain());
    const length = isForGood ? 'for good' : ms >= MOST_MS ? 'while it is pressed' : ms > STEP_MS ? `${ms / 1000} s` : '';
    const others = waiting.filter((other) => other !== one);
    const shown = waiting.length ? shownFor(path, open) : 0;
    if (waiting.length) view = open();
    const words = [
      length,
      others.length && `with ${others.map((other) => nameOf(other.path)).join(' ')}`,
      shown && shown !== ms && `${shown / 1000} s after the answer`,
    ].filter(Boolean);
    if (words.length) note(ui, path, `: ${words.join(', ')}`);
  }
}

/** A press that asks for something: on which screen, and where. */
interface Asking {
  Screen: Screen;
  ui: string;
  path: string;
}
const asking: Asking[] = [];

/** So long after its answer it is pressed again, and what is said of those that have waited until then. */
const MOMENTS = [[0, ''], [700, 'for a moment'], [2000, 'for a second or two'], [9000, 'until they give up']] as const;

/** The server hears of each press that is asked but once, has he what it takes or not, and answers: told are those that wait on. */
export async function tellWaiting(samples: Readonly<Record<string, Sample>>, { answered, reconnect }: EventPlay): Promise<string[]> {
  // The way in asks a service, too.
  vi.unstubAllGlobals();
  await reconnect();
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  watchRequests(true);
  let isHeldBack = false;
  const { server } = Game;
  const { sendQueue } = server;
  server.sendQueue = function (this: typeof server, ...packet) {
    const before = sent;
    sendQueue.apply(this, packet);
    isHeldBack ||= sent === before;
  };
  let sent = 0;
  const pending = (server as unknown as { pending: { append(...bytes: unknown[]): void } }).pending;
  const { append } = pending;
  pending.append = (...bytes) => {
    sent += 1;
    append.apply(pending, bytes);
  };
  const { ask } = AwaitedAnswer.prototype;
  AwaitedAnswer.prototype.ask = function () {
    const isAsked = ask.call(this);
    isHeldBack ||= !isAsked;
    return isAsked;
  };
  const found = new Map<string, Set<string>>();
  for (const [i, { Screen, ui, path }] of asking.entries()) {
    // The page before it would count on behind it.
    if (i) closeScreen(asking[i - 1].Screen);
    let view = openAnew(Screen, samples[ui]);
    const press = (): string[] => {
      if (!stands(view)) view = show(new Screen(), samples[ui]);
      closeAllBut([view]);
      const one = freeOn(view).find((button) => button.path === path);
      isHeldBack = false;
      return one ? askFreely(one.node) : [];
    };
    const [first] = press();
    if (!first || press().includes(first) || !isHeldBack) continue;
    await answered();
    let ms = 0;
    const last = MOMENTS.find(([moment]) => {
      wait(moment - ms);
      ms = moment;
      press();
      return !isHeldBack;
    });
    const words = last ? last[1] : 'for good';
    if (words) (found.get(words) ?? found.set(words, new Set()).get(words)!).add(`${pageOf(ui, path)}.${nameOf(path)}`);
  }
  AwaitedAnswer.prototype.ask = ask;
  return [...found].sort().flatMap(([words, names]) => [`wait ${words} though the server has answered`, ...[...names].sort().map((name) => `  ${name}`)]);
}

/** How long the answer is shown before they can be pressed again: the server's news that ends it first is the answer. */
function shownFor(path: string, open: () => View): number {
  const lengths = [...newsOf(open())].map((news) => {
    const view = open();
    const free = freeOn(view);
    const one = free.find((button) => button.path === path);
    if (!one) return MOST_MS;
    askFreely(one.node);
    tell(view, news);
    return waitFor(() => !free.some(rests));
  });
  const ms = Math.min(MOST_MS, ...lengths);
  return ms < MOST_MS ? ms : 0;
}

function tellNews(ui: string, first: View, open: () => View): void {
  let view = first;
  for (const news of newsOf(view)) {
    if (!stands(view)) view = open();
    const free = freeOn(view);
    tell(view, news);
    const resting = free.filter(rests);
    if (!stands(view) || !resting.length) continue;
    const ms = waitFor(() => !resting.some(rests));
    const isForGood = ms >= MOST_MS || !stands(view);
    note(ui, resting[0].path, ` told of something: ${isForGood ? 'for good' : `${ms / 1000} s`}`, resting.slice(1));
    if (isForGood) view = open();
  }
}

/** What a press begins, and the answer goes on with. */
function tellRuns(ui: string, open: () => View): void {
  for (const { path } of freeOn(open())) {
    const view = open();
    const one = freeOn(view).find((button) => button.path === path);
    runs = 0;
    if (one) askFreely(one.node);
    const goesOn = (news: string): boolean => {
      const before = runs;
      tell(view, news);
      return runs > before;
    };
    if (runs && [...newsOf(view)].some(goesOn)) note(ui, path, ': goes on with each answer');
  }
}

/** The notifications that a screen and its parts listen to. */
export const newsOf = (view: View): Set<string> => new Set([...listenersOn(view)].map(([name]) => name));

export function tell(view: View, news: string): void {
  for (const [name, hear] of [...listenersOn(view)]) if (name === news) quietly(() => hear(...(brought.get(name) ?? [1, 1, 1])));
}

/** Who hears what on a screen. */
export function* listenersOn(view: View): Generator<[name: string, hear: (...values: unknown[]) => void]> {
  for (const [name, { items }] of Common.evtMgr['lists'])
    for (const item of items) {
      if (!item || !(item.caller instanceof Sprite) || !isIn(item.caller, view)) continue;
      const { caller, listener } = item;
      yield [name, (...values) => void (listener as (...all: unknown[]) => void).apply(caller, values)];
    }
}

export const isIn = (node: Sprite | null, view: Sprite): boolean => node === view || (node !== null && isIn(node.parent, view));

function wait(ms: number, frameMs = STEP_MS): void {
  quietly(() => pass(ms, frameMs));
  Common.timMgr.serverTime += ms;
}

function waitFor(check: () => boolean): number {
  let ms = 0;
  while (ms < MOST_MS && !check()) {
    const step = ms < 1000 ? STEP_MS : LATER_MS;
    wait(step);
    ms += step;
  }
  return ms;
}

/** "WheelView.list[0].btn" is `list[].btn` of its page. */
const pageIn = /^.*?(\w+(?:View|Panel|Dialog)\d*)\.(?!.*(?:View|Panel|Dialog)\d*\.)/;
const pageOf = (ui: string, path: string): string => pageIn.exec(path)?.[1] ?? ui;
const nameOf = (path: string): string => path.replace(pageIn, '').replaceAll(/\[\d+\]/g, '[]');

function note(ui: string, path: string, words: string, others: readonly Pressable[] = []): void {
  const page = pageOf(ui, path);
  const names = [path, ...others.map((other) => other.path)].map(nameOf);
  (told.get(page) ?? told.set(page, new Set()).get(page)!).add(`${[...new Set(names)].join(' ')}${words}`);
}
