/*
 * Plays an `EventMap` against a sandbox server that the tests reach directly through
 * `play.host.world`. `beforeAll` starts one client and builds the shared `event`, whose requests
 * go straight to the server's run; states and points come back through `told` and `hears`, ranking
 * rows through the listeners set by `register`. The map is faked: `arrive` says whether the player
 * stands on it. `play`, `event` and `opened` live on from test to test, so the order matters,
 * while the tests of the silent server, of idling and of the tabs build an `EventMap` of their
 * own.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { Feature } from '#sandbox/server/Feature';
import { eventOf } from '#sandbox/server/events';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { type EventMap, eventMap } from './EventMap';
import { EventResultDialog } from './ui/EventResultDialog';
import { EventTraceView } from './ui/EventTraceView';

countsBy('dailyactivities');

const fun = GameFunNumber.WORLDBOSS;
const [MAP, RANKING, PILLS] = [9, 3, 960_000_010];
const server: Feature = {
  events: {
    [fun]: {
      map: MAP,
      ranking: RANKING,
      prizes: 'worldbosspointawards',
      told(player, event) {
        // Lan plays on the same server later: without this check her 700 points would land in the
        // one `event`, which stands for Mai's client.
        if (player.id === Game.player.id) hears(event.state, event.scoreOf(player));
      },
      // Only the first place brings something, so in the first test item 5 turns up in Lan's
      // letter and not in Mai's.
      ends: (_event, _score, rank) => (rank === 1 ? [{ item: 5, num: 100 }] : []),
    },
  },
};

let play: TestPlay;
let event: EventMap;
let opened: string[];
/** As a feature's own answers would bring it. */
function hears(state: number, { points, taken }: { points: number; taken: number }): void {
  // The state goes first: for a player outside a closed event `setState` sets the points to 0, and
  // would wipe those told just before. `event` is still undefined while `startPlay` runs, hence
  // the `?.`.
  event?.setState(state);
  event?.setPoints(points, taken);
}
const run = () => eventOf(play.host.world, fun);
const arrive = (isInside: boolean): void => {
  Object.assign(Logics.mapLogic, { isWorldBossMap: () => isInside });
  // The ids are not read, but there must be an info: only with one does `onMapChanged` ask the
  // server on arrival.
  event.onMapChanged({ mapId: 0, pMapId: 0 });
};

beforeAll(async () => {
  play = await startPlay('Mai', 2, [server]);
  Object.assign(Logics.mapLogic, { isCanFly: () => true, flyRefusal() {}, cancelAutoRun() {} });
  Object.assign(Common.moduleMgr, { featuresOf: () => [] });
  opened = [];
  // Keeps the name alone and opens nothing, so no window is there whose closing could lead the
  // player out.
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void opened.push(name)) as never;
  event = eventMap({
    fun,
    maps: 'isWorldBossMap',
    open: [2, 3],
    rankings: { players: { rows: FightBossNotify.DAMAGERANKINFO } },
    prizes: { table: 'worldbosspointawards', claim: () => run().claim(play.there) },
    ask: () => run().asked(play.there),
    again: () => hears(run().state, run().scoreOf(play.there)),
    enter: () => run().enter(play.there),
    leave: () => run().leave(play.there),
  });
  // Without this no row of a ranking is heard, and `best` and `mine` stay empty.
  event.register();
});
afterAll(() => play.stop());

test('it opens by the clock; ranking, points and prizes follow, and what was not taken comes by mail, also to who is away', async () => {
  const { world } = play.host;
  expect([event.enter(), event.closed]).toEqual([false, expect.stringMatching(/^Sự kiện mở lúc 20:30 – 21:\d0$/)]);
  // Past the client as well.
  const told = vi.spyOn(play.there, 'tip');
  run().enter(play.there);
  expect([told.mock.lastCall, play.there.room?.id === MAP]).toEqual([['Sự kiện chưa mở'], false]);
  const opensMs = world.nowMs - world.dayTimeMs + 20.5 * 3_600_000;
  // Goes to the next 20:30, today's or tomorrow's: from 12:00 that is 8.5 hours, from 21:00 it is
  // 23.5. The 2 s more lie beyond the 1.5 s that `followClock` adds to each moment.
  world.skip((opensMs > world.nowMs ? opensMs : opensMs + 86_400_000) - world.nowMs + 2000);
  await play.until(() => event.isOpen);
  expect(event.enter()).toBe(true);
  // Entering moves the player on the server only; `isInside` changes with `onMapChanged` alone,
  // and rows are dropped until it is true.
  arrive(true);
  const lan = await TestClient.play(play.host.url, 'Lan');
  const there = world.players.get(lan.role.id)!;
  run().enter(there);
  const panel = stage.addChild(Object.assign(new EventTraceView(), { eventMap: event }));
  run().score(there, 700);
  run().score(play.there, 320);
  world.skip(1000);
  await play.until(() => event.mine()?.rank === 2 && event.best()[0]?.id === there.id && event.nextPrize?.isReached);
  // The panel stands there all the time.
  await play.until(() => panel.__labMine.text.startsWith('Hạng 2 ') && panel.__tisp.visible);
  panel.destroy();
  // After a new start of the page he knows it again, though nobody strikes.
  arrive(false);
  // Leaving has cleared `tables`, `own` and `heard`, so both rows must come anew, by the `ask`
  // that an arrival sends.
  arrive(true);
  await play.until(() => event.mine()?.rank === 2 && event.best()[0]?.id === there.id);
  // Of three prizes that are reached one is taken.
  const pills = play.there.bag.count(PILLS);
  event.claim();
  expect([event.nextPrize?.points, event.nextPrize?.isReached, play.there.bag.count(PILLS) - pills]).toEqual([300, true, 2]);
  world.leave(there);
  world.skip(2_400_000);
  await play.until(() => !event.isOpen);
  // Reads the stored record and not a player in the world, as Lan has left it by now.
  const letters = (id: number) =>
    (world.file.withId(id)!.features.email as { mails: { title: string; itemID: number; itemID2?: number }[] }).mails
      .filter(({ title }) => title === `Quà ${world.rows<{ name: string }>('distribute')[fun].name}`)
      .map(({ itemID, itemID2 }) => [itemID, itemID2]);
  expect([letters(play.there.id), letters(there.id)]).toEqual([[[980_000_715, PILLS]], [[5, 980_000_715]]]);
});

test('a server that is silent is asked as its hours begin, a part of it ends, it is over, and a new day begins', () => {
  const { timMgr } = Common;
  // No timer is really set: the loop below takes the last moment asked for, moves the clock there
  // and calls the handler itself.
  const next = vi.spyOn(timMgr, 'setMoment').mockReturnValue(-1);
  const now = vi.spyOn(timMgr, 'serverTime', 'get').mockReturnValue(5000);
  const hours = vi
    .spyOn(Logics.actHallLogic, 'actDataArr', 'get')
    .mockReturnValue([{ config: { functionid: fun }, isOpen: false, window: [10_000, 50_000] }] as never);
  const asked = vi.fn<() => void>();
  const silent = eventMap({ fun, maps: MAP, open: [2, 3], ask: asked, enter() {}, leave() {} });
  silent.setState(0);
  const moments: number[] = [];
  for (const endsAt of [30_000, 0, 0, 0]) {
    const [caller, handler, moment] = next.mock.lastCall!;
    moments.push(Math.floor(moment / 10_000));
    now.mockReturnValue(moment);
    asked.mockImplementation(() => silent.setState(2, endsAt));
    // The handler is a bare method, handed over beside its owner, so `this` has to be given back
    // to it.
    (handler as () => void).call(caller);
  }
  // The moments are 11,500 (hours begin), 31,500 (the part told as ending at 30,000), 51,500
  // (hours end) and 61,201,500 (the next midnight); dividing by 10,000 drops the 1.5 s of
  // lateness. The part's end must be told as 0 afterwards, or it would stay among the moments.
  expect([moments, asked.mock.calls.length]).toEqual([[1, 3, 5, 6120], 4]);
  for (const spy of [next, now, hours]) spy.mockRestore();
});

test('an event names its weekday unless it is today', () => {
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(Date.UTC(2026, 2, 10, 5));
  // The faked now is a Tuesday, so 0, 1 and 5 days on give today without a weekday, then Wednesday
  // and Sunday.
  const begins = [0, 1, 5].map((days) => Common.timMgr.getTargetTime(days) + 20 * 3_600_000);
  const hours = vi
    .spyOn(Logics.actHallLogic, 'actDataArr', 'get')
    .mockReturnValue(begins.map((from) => ({ config: { functionid: fun, time: '20:00:00-20:30:00' }, isOpen: false, window: [from, from + 1] })) as never);
  expect(event.hoursText).toBe('20:00 – 20:30, 20:00 – 20:30 thứ Tư, 20:00 – 20:30 Chủ Nhật');
  for (const spy of [now, hours]) spy.mockRestore();
});

test('whatever closes the last window, nobody stays', async () => {
  play.cheat(`phase ${fun} 2 10`);
  play.host.world.skip(1000);
  await play.until(() => event.isOpen);
  event.enter();
  arrive(true);
  const left = vi.spyOn(event.form, 'leave');
  // An own property hides the getter of the class, which a plain assignment could not do.
  // `leaveSoon` then waits 50 ms instead of 10 s; it reads the value at once, so this must come
  // before `finish`.
  Object.defineProperty(event, 'leavesIn', { value: 0.05 });
  event.finish('Hạng 1');
  await play.until(() => left.mock.calls.length);
  expect([opened, play.there.room?.id === MAP]).toEqual([['EventResultDialog'], false]);
});

test('an event that begins again right after its end leads nobody out when the last one is cleared away', () => {
  const { world } = play.host;
  const begin = (minutes: number): void => {
    run().force(2, minutes);
    run().live();
  };
  begin(10);
  run().enter(play.there);
  // No minutes are left to this run, so it ends with the player still in it, and the next begins
  // at once. An empty list at the end would mean that clearing away the first run had reached into
  // the second.
  begin(0);
  begin(10);
  run().enter(play.there);
  world.skip(31_000);
  expect(run().players).toEqual([play.there]);
});

test('the button of the result leads out at once', () => {
  const leave = vi.fn();
  // Ten seconds would remain until he is led out by himself, so a call right after the click can
  // only come from the button.
  const event = { isStayInMap: true, leavesIn: 10, leave } as unknown as EventMap;
  const dialog = stage.addChild(Object.assign(new EventResultDialog(), { data: { event, text: '', rewards: [] } }));
  dialog.__btnLeave.event(Events.click);
  expect(leave).toHaveBeenCalledTimes(1);
  dialog.destroy();
});

test('nobody stands idle on the map of an event: he goes for what is fought for, unless the player has stopped him', () => {
  const { autoFightLogic, battleLogic, driverLogic, mapLogic } = Logics;
  const [go, enemy] = [vi.fn<() => void>(), vi.spyOn(battleLogic, 'targetEnemy', 'get').mockReturnValue(null)];
  const fighting = vi.spyOn(autoFightLogic, 'autoFighting', 'get').mockReturnValue(true);
  const held = vi.spyOn(driverLogic, 'isHeld').mockReturnValue(false);
  let boss: { type: number; life: number; maxLife: number } | undefined;
  const fight = eventMap({ fun, maps: MAP, open: () => true, boss: () => boss, goals: { 'Đánh BOSS': go }, enter() {}, leave() {} });
  const look = (): number => {
    // `idle` must reach 2 before he sets out, so three looks in a row call `go` at the second and
    // the third. `splice` empties the calls, and each round counts from zero.
    for (let i = 0; i < 3; i++) fight['look']();
    return go.mock.calls.splice(0).length;
  };
  // Switched off beforehand to show that arriving switches it on again; otherwise `known` would
  // stay 0.
  autoFightLogic.strikesBack = false;
  Object.assign(mapLogic, { mapId: MAP });
  fight.onMapChanged();
  const unknown = look();
  // `boss` is read anew at each look. While it was undefined, `idle` was held at 0 and nobody set
  // out.
  boss = { type: 1, life: 1, maxLife: 1 };
  // He fights by himself, but nobody is near.
  const known = look();
  enemy.mockReturnValue({} as never);
  const busy = look();
  enemy.mockReturnValue(null);
  autoFightLogic.strikesBack = false;
  expect([unknown, known > 0, busy, look()]).toEqual([0, true, 0, 0]);
  autoFightLogic.strikesBack = true;
  Object.assign(mapLogic, { mapId: 1 });
  // Takes the way out of the map, which stops the interval of looks and hides the panel; both
  // would outlast this test.
  fight.onMapChanged();
  for (const spy of [enemy, fighting, held]) spy.mockRestore();
});

test('where no tab says that it is his guild\'s, the player reads his own place', () => {
  const { MOZUNBOSSROLEINFO, MOZUNBOSSXIANMENGINFO } = FightBossNotify;
  const war = eventMap({
    fun, maps: MAP, enter() {}, leave() {},
    rankings: { guilds: { rows: MOZUNBOSSXIANMENGINFO, tab: 'Tiên Minh', ofGuilds: true }, players: { rows: MOZUNBOSSROLEINFO, tab: 'Đạo hữu' } },
  });
  // Tells the rankings apart by place alone: 1 is the guild's, 2 the player's own.
  vi.spyOn(war, 'mine').mockImplementation((ranking) => ({ id: 1, name: '', score: 90, rank: ranking === 'guilds' ? 1 : 2 }));
  const panel = stage.addChild(Object.assign(new EventTraceView(), { eventMap: war }));
  const places = [900, 100].map((room) => {
    // With 900 of room the panel shows the first ranking, the guilds'; with 100 it must turn to
    // the player's own.
    panel['fit'](room);
    return panel.__labMine.text;
  });
  panel.destroy(true);
  expect(places).toEqual(['Hạng 1 · 90', 'Hạng 2 · 90']);
});
