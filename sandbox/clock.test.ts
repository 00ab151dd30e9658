import { basename, extname } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { TimerManager } from '#core/TimerManager';
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { Image } from '#engine/Image';
import { FontClip } from '#engine/FontClip';
import { frames } from '#engine/frames';
import { ProgressBar } from '#engine/ProgressBar';
import { popupManager } from '#engine/PopupManager';
import { pass } from '#engine/testTime';
import type { Sprite } from '#engine/Sprite';
import type { View } from '#engine/View';
import type { Offer } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { timeLeft } from '#game/activity/timeLeft';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Item } from '#game/items/Item';
import { TcpClient } from '#game/net/TcpClient';
import { ItemTips } from '#game/ui/tips/item/ItemTips';
import { DAY_MS } from '#game/utils/TimeUtils';
import { skins } from '../layouts/skins';
import { activities, pages } from '../tools/faults/families';
import { requestsOf } from '../tools/faults/requestsOf';
import { beginEvents, type EventPlay, startWithEverything } from './testEvents';
import { allScripts, answersOf, beginToWait, grow, noteQuestions, settled, showFeatures, useDay } from './testKnown';
import { countsBy, meansOwnServer } from './testPlay';
import { look, plain, put, quietly, type Screen, textOf, useScreens } from './testPresses';
import { samples } from './testStates';

const HEAD = `What the clock alone changes. All windows of a player who has everything stand open from 13:00 on, on the server's first day: here is what they say of
times, and what else changes there and among the icons, each half hour for a day, at night each hour, then at 13:00 on later days. Of the time
between the game itself lives through three seconds only, so what closes by itself does so after some half hours. The device's clock is wrong. "…" is counted on from there to
there, "-" is gone, "off" cannot be pressed; "asks" is what the server is asked for by the clock alone, "opens" which windows come by themselves,
"moments" to the second when something calls, begins or ends that waits for it on that day, or so many days later.
Written by "npx vitest run sandbox/clock -u"; read whether you meant each line that has changed.
`;
const [SECOND_MS, HOUR_MS] = [1000, 3_600_000];
const DAY_HOURS = 24;
/** From 22:00 to 8:00 little happens. */
const isNight = (hour: number): boolean => hour >= 9 && hour < 19;
/** A week, and days on which later things begin, cards can be renewed, the first of them has run out, and all have. */
const LATER_DAYS = [3, 4, 5, 6, 7, 8, 17, 25, 29, 32];
/** The game lives through so many seconds at a time: the first is the very moment that brings what is due, the last shows it. A new day brings more. */
const [SECONDS, DAY_BRINGS] = [3, 4];
const MOST_LETTERS = 70;
const GONE = '-';
const isNewDay = /^(00:|day)/;
const FIRST = '13:00';

const functionNames = new Map(Object.entries(GameFunNumber).map(([name, fun]) => [fun as number, name]));
/** Times, and how long something still takes. */
const clock = /\d ?(s|giây|phút|giờ|ngày)(?![\p{L}])|\d:\d\d|\d\/\d+\/20\d\d|\(\d+\)$/u;

// The list tells of this game's tables and hours.
meansOwnServer();
countsBy();

/** How strong he is other lists tell; lights pass by, and a thing that a closing window uses may be gone a step later. */
const untold = /ComItemUseDialog txtNum|glint$|fontFight|fightpower|lab(el_)?(atk|def|life|attack|defense)|^profile\.ProfileAttr/i;
/** Rankings and offers tell when they end. */
const endOf = ({ page, data }: { page?: unknown; data?: unknown }): string | undefined => {
  const { time, endsMs } = Object(data) as { time?: unknown; endsMs?: unknown };
  const tells = [time, endsMs].find((one): one is () => unknown => typeof one === 'function');
  return tells && `${String(page)} ${String(tells.call(data))}`;
};
/** What an event offers, why that cannot be had now, and how often it still can. */
function tellOffers(record: CommonActivityMainData, found: Map<string, string>): void {
  const tell = (place: string, words: string, offers: readonly Partial<Offer>[]): void => {
    const parts = offers.map(({ label, isGone, left, refusal }) =>
      [label, isGone && 'gone', left, typeof refusal === 'string' && refusal].filter(Boolean).join(' '),
    );
    found.set(`offers ${record.id}${place}`, plain([words, ...parts].filter(Boolean).join(' · ')));
  };
  tell('', '', []);
  for (const [i, { words = '', parts }] of record.lines().entries()) tell(`[${i}]`, String(words), parts);
  for (const [i, step] of (record.content.steps?.(record) ?? []).entries()) tell(`.step${i}`, '', [step]);
}

/** The fight draws by lot; icons and dots are told already. */
const besides = /isWorthIt|fightPower|MaxLife|_notifyData|\.(size|hint)$/;
/** The device's own clock is slow: nothing in the game goes by it. */
const BEHIND_MS = 12_000_000;
/** A thing that may last for a time. */
const THING = 960000010;

/** The server's clock, which is set by hand, and the client's that follows it. */
class HandClock {
  private atMs = Date.UTC(2026, 2, 10, 6);
  private ranMs = performance.now();

  constructor(private readonly play: EventPlay) {
    const { world } = play.host;
    world.stop();
    Date.now = () => this.atMs - BEHIND_MS;
    world['aheadMs'] += BEHIND_MS;
    world.tick();
    Object.defineProperty(Common.timMgr, 'serverTime', { get: () => world.nowMs, set() {} });
  }

  /** From now on nothing runs between the seconds either. What waits begins to wait now: how long the start took is the machine's matter. */
  hold(): void {
    this.ranMs = performance.now();
    performance.now = () => this.ranMs;
    for (const task of TimerManager.Inst()['tasks']) task.last = this.ranMs;
    const step = frames.step.bind(frames);
    frames.step = (ms) => step(ms === SECOND_MS ? ms : 0);
  }

  async set(ms: number): Promise<void> {
    const { world } = this.play.host;
    const isNewDay = world.dayAt(ms) !== world.dayAt(this.atMs);
    this.atMs = ms - SECOND_MS;
    for (let second = 0; second < (isNewDay ? DAY_BRINGS : SECONDS); second++) {
      this.atMs += SECOND_MS;
      this.ranMs += SECOND_MS;
      world.tick();
      quietly(() => pass(SECOND_MS, SECOND_MS));
      await this.answered();
    }
    // What an answer has led to is asked for, too.
    await this.answered();
  }

  /** What is asked goes out by a timer of its own. */
  private async answered(): Promise<void> {
    const all = this.play.answered();
    Game.server.sendLoop();
    await all;
  }

  get ms(): number { return this.atMs; }
}

const pictureOf = (skin = ''): string => (skin === skins.dot.path ? '•' : skin && `<${basename(skin, extname(skin))}>`);

function shownBy(node: Sprite): string {
  if (node instanceof Image) return pictureOf(node.skin);
  if (node instanceof ProgressBar) return `${Math.round(100 * node.value)}%`;
  return node instanceof FontClip ? `(${node.value})` : '';
}

/** What a window says and shows, by the places where that stands. */
function readParts(name: string, view: View, found: Map<string, string>): void {
  found.set(name, view.onStage ? 'open' : GONE);
  if (!view.onStage) return;
  for (const { path, node } of look(view)) {
    const key = `${name} ${path}`;
    if (untold.test(key)) continue;
    const text = textOf(node) ?? shownBy(node);
    if (!found.has(key) || text) found.set(key, `${text.slice(0, MOST_LETTERS)}${node instanceof Button && node.disabled ? ' off' : ''}`);
  }
}

/** What one place has said, each with the time from which on. */
class Told {
  private readonly lines: { at: string; from: string; to: string }[] = [];

  note(at: string, text: string): void {
    const last = this.lines.at(-1);
    if (last?.to === text) return;
    if (last && shapeOf(last.to) === shapeOf(text)) last.to = text;
    else this.lines.push({ at, from: text, to: text });
  }

  isTold(first: string): boolean {
    const [{ at, from, to }] = this.lines;
    // Lights flicker all the time.
    if (this.lines.length > DAY_HOURS) return false;
    return this.lines.length > 1 || clock.test(from) || from !== to || (at !== first && from !== '');
  }
  toString(): string { return this.lines.map(({ at, from, to }) => `${at} ${from || 'there'}${from === to ? '' : ` … ${to}`}`).join(' | '); }
}
/** As long as it only counts on, it says the same. */
const shapeOf = (text: string): string =>
  clock.test(text) || text.endsWith('%') ? text.replaceAll(/(\d+ ?(ngày|giờ|phút|giây) ?)+/g, '0 ').replaceAll(/\d+/g, '0') : text;

/** A button's cell, a cell's list, a list's window. */
const holderOf = (path: string): string => path.replace(/(\[\d+\]|[. ][^.[ ]*)$/, '');

let play: EventPlay;
const told = new Map<string, Told>();
/** What opens or is asked for by itself, and when. */
const happened = new Map<string, string[]>();
/** Who waits for which moments. */
const moments = new Map<string, Set<string>>();

const inZone = (ms: number): number => ms + Common.timMgr.serverTimeZone * 60_000;
const hourOf = (ms: number): string => new Date(inZone(ms)).toISOString().slice(11, 19);

/** Calls, reminders and ends that stand between the times at which windows are read. What is due at once nobody waits for. */
function noteMoments(nowMs: number): void {
  for (const { atMoment, deleted, caller, handler, delay } of Common.timMgr['tasks']) {
    if (!atMoment || deleted || delay < nowMs + 5 * SECOND_MS) continue;
    const owner = `moments ${caller?.constructor.name}.${handler!.name}`;
    const days = Math.floor(inZone(delay) / DAY_MS) - Math.floor(inZone(nowMs) / DAY_MS);
    (moments.get(owner) ?? moments.set(owner, new Set()).get(owner)!).add(`${days ? `+${days} ` : ''}${hourOf(delay)}`);
  }
}

beforeAll(async () => {
  Math.random = () => 0.5;
  let time!: HandClock;
  play = await startWithEverything((begun) => {
    time = new HandClock(begun);
    beginEvents(begun);
  });
  const all = await allScripts();
  showFeatures(all);
  await grow(({ item, num }) => play.there.bag.give(item, num), play.answered);
  useDay(play.there);
  beginToWait(play.there, time.ms);
  // He has come from an older server: his days are other ones.
  play.there.saved.createdMs = time.ms - 3 * DAY_MS;
  await play.reconnect();
  // Some of it cools down, or is on its way.
  for (const [, ask] of Object.values(all).flatMap(requestsOf)) quietly(() => ask(1, 1, 1, 1));
  await settled(play, all);
  const screens = [...(await useScreens())];
  // Else one closes another, and counts only while no other lies over it.
  Object.assign(Common.dlgMgr, { closeOthers() {} });
  popupManager.canReach = () => true;
  time.hold();
  const views = new Map<string, View>();
  // Samples put events of their own in their place.
  const events = { ...Logics.funnyActLogic.datas() };
  for (const [Screen, name] of screens) quietly(() => void views.set(name, put(new Screen(), samples[name.split('.')[1]])));

  assign(Logics.funnyActLogic.datas(), events);
  // One page tells of many things how long they last.
  const ends = new Map(pages().flatMap((one) => [[endOf(one), one] as const]).filter(([end]) => end));
  for (const [i, { page, data }] of [...ends.values()].entries())
    quietly(() => void views.set(`${String(page)}-${i + 1}`, put(new (Common.moduleMgr.getClass(String(page)) as Screen)(), () => ({ data }))));
  for (const [name, hours] of [['timed', 12], ['expired', -1]] as const) {
    const tip = new ItemTips();
    tip.show(null, true, Object.assign(Item.fromTypeId(THING), { time: time.ms + hours * HOUR_MS }));
    views.set(`tip-of-${name}`, tip);
  }

  // A new day's questions stand in `docs/days.txt`, but for those of windows.
  const asked = noteQuestions();
  const askedByWindows = new Set<string>();
  const { sendQueue } = TcpClient.prototype;
  TcpClient.prototype.sendQueue = function (packet, ...how) {
    const before = asked.size;
    sendQueue.call(this, packet, ...how);
    if (asked.size > before && new Error().stack!.includes('/ui/')) for (const question of [...asked].slice(before)) askedByWindows.add(question);
  };
  const opened = new Set<string>();
  const { getScreen } = Common.moduleMgr;
  Common.moduleMgr.getScreen = (feature: string, name: string, ...rest: never[]) => {
    opened.add(`opens ${feature}.${name}`);
    return (getScreen as (...values: unknown[]) => never).call(Common.moduleMgr, feature, name, ...rest);
  };

  const note = (at: string): void => {
    noteMoments(time.ms);
    const now = new Map<string, string>();
    for (const [name, view] of views) readParts(name, view, now);
    for (const group of ['icons', 'events', 'offers', 'answers']) now.set(group, '');
    for (const [fun, { isShow, bottomtext, isShowTips }] of play.icons)
      if (isShow) now.set(`icons ${functionNames.get(fun) ?? fun}`, `${bottomtext}${isShowTips ? '•' : ''}`);
    for (const record of activities()) {
      now.set(`events ${record.id}`, plain(timeLeft(record)));
      tellOffers(record, now);
    }
    const answers = new Map<string, string>();
    for (const [name, { module }] of Object.entries(all)) answersOf(module, name, answers);
    for (const [name, logic] of Object.entries(Logics)) if (typeof logic === 'object' && logic) answersOf(logic as object, name, answers, 0);
    for (const [path, answer] of answers) if (!besides.test(path)) now.set(`answers ${path}`, answer);
    const questions = [...(isNewDay.test(at) ? askedByWindows : asked)].map((question) => `asks ${question}`);
    for (const one of at === FIRST ? [] : [...opened, ...questions]) happened.set(one, [...(happened.get(one) ?? []), at]);
    for (const list of [asked, askedByWindows, opened]) list.clear();
    for (const [path, text] of now) (told.get(path) ?? told.set(path, new Told()).get(path)!).note(at, text);
    // What has gone with its cell, or its whole window, is told there.
    for (const [path, one] of told) if (!now.has(path) && (now.get(holderOf(path)) ?? GONE) !== GONE) one.note(at, GONE);
  };
  const begin = time.ms;
  for (let hour = 0; hour < DAY_HOURS; hour += isNight(hour) ? 1 : 0.5) {
    await time.set(begin + hour * HOUR_MS);
    note(hour ? hourOf(time.ms).slice(0, 5) : FIRST);
  }
  for (const day of LATER_DAYS) {
    await time.set(begin + (day - 1) * DAY_MS);
    note(`day ${day}`);
  }
});
afterAll(() => play.stop());

test('windows and icons tell the time, and follow it', async () => {
  // What changes alike shares a line.
  const windows = new Map<string, Map<string, string[]>>();
  const happenings = [...happened].filter(([, times]) => times.length <= DAY_HOURS).map(([path, times]) => [path, times.join(' ')] as const);
  const waited = [...moments].map(([owner, times]) => [owner, [...times].sort().join(' | ')] as const);
  const all = [...[...told].filter(([, one]) => one.isTold(FIRST)), ...happenings, ...waited];
  for (const [path, one] of all.sort(([a], [b]) => (a < b ? -1 : 1))) {
    const [window, ...place] = path.split(' ');
    const alike = windows.get(window) ?? windows.set(window, new Map()).get(window)!;
    alike.set(String(one), [...(alike.get(String(one)) ?? []), place.join(' ')]);
  }
  const lines = [...windows].flatMap(([window, alike]) => [window, ...[...alike].map(([line, places]) => `  ${places.join(', ')}: ${line}`)]);
  await expect([HEAD, ...lines, ''].join('\n')).toMatchFileSnapshot('clock.txt');
});
