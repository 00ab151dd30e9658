/*
 * Checks when the hall of daily events calls the player with a card, and the words that tell an
 * event's time. The setup puts the clock at 11:50 and logs in with events due at 12:00, 12:05 and
 * 12:10. A test then lets minutes pass, or tells the hall where the player has come, and compares
 * the list `cards`: the number of an event where its card was shown, null where a card was closed.
 * The order in that list is therefore the order of what the player would see.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { openFunctions, testGame } from '#game/data/testGame';
import { eventMap } from '#game/eventmap/EventMap';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { timeText } from '#modules/acthall/ui/ActHallIconView';

// 11:50 by the server's clock.
const start = Date.UTC(2026, 2, 1, 4, 50);
vi.useFakeTimers({ now: start });
afterAll(() => void vi.useRealTimers());

const event = (id: number, functionid: number, time: string): object => ({
  id,
  name: `Sự kiện ${id}`,
  time,
  functionid,
  distributeid: functionid,
  distribute: functionid,
  uisuffix: '',
});
const cards: (number | null)[] = [];

/**
 * Goes second by second because timers and frames have to advance together; one leap over all the
 * minutes would run a single frame.
 */
async function waitFor(minutes: number): Promise<void> {
  for (let second = 0; second < 60 * minutes; second++) {
    await vi.advanceTimersByTimeAsync(1000);
    frames.step(1000);
  }
}

beforeEach(() => {
  vi.setSystemTime(start);
  testGame({
    dailyactivities: {
      9: event(9, F.CROSSSERVER3v3, '12:00:00-12:30:00'),
      15: event(15, F.WORLDBOSS, '12:10:00-12:20:00'),
      16: event(16, F.ABATTOIR, '12:05:00-12:40:00'),
    },
  });
  openFunctions([F.CROSSSERVER3v3, F.WORLDBOSS, F.ABATTOIR]);
  // The zone is given in minutes: 04:50 UTC and 420 minutes make 11:50, the clock by which the
  // hours of the table are compared.
  Object.assign(Common.timMgr, { serverTime: start, serverTimeZone: 420, openServerTime: 2_602_010_000 });
  // Nobody delivers the world boss.
  Common.moduleMgr.featuresOf = (fun: number) => (fun === F.ABATTOIR ? ['abattoir'] : []);
  Common.moduleMgr.hasModule = () => true;
  cards.length = 0;
  const { card } = Logics.actHallLogic as unknown as { card: object };
  // Replaced before the login event is sent, so that a card shown from then on lands in the list
  // and not on a screen.
  Object.assign(card, { show: ({ data }: { data: { id: number } }) => cards.push(data.id), close: () => cards.push(null) });
  Logics.actHallLogic.execute(WorldEvent.loginOk, []);
});

test('an event calls the player as it opens, one after the other, once a day and only where he can go', async () => {
  expect(cards).toEqual([]);
  // Who has looked in before its hour is called all the same.
  Logics.actHallLogic.came(F.CROSSSERVER3v3);
  await waitFor(11);
  expect(cards).toEqual([9]);
  // 12:11 now. The event of 12:05 runs already but waits behind the card that still stands; the
  // world boss of 12:10 has no feature and is passed over.
  await waitFor(10);
  expect(cards).toEqual([9]);
  const fly = vi.spyOn(Logics.mapLogic, 'flyTo').mockReturnValue();
  // Entering closes the card of 9, which lets the waiting 16 up at once: null and 16 come without
  // any time passing.
  Logics.actHallLogic.enter(Logics.actHallLogic.actDataMap[9]!);
  expect([fly.mock.calls[0].slice(0, 3), cards]).toEqual([[1103, 225, 207], [9, null, 16]]);
  // What he has come for stands open there.
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(true as never);
  fly.mock.calls[0][3]();
  expect(opened.mock.calls).toEqual([[F.CROSSSERVER3v3, null, false]]);
  opened.mockRestore();
  // 12:41, a minute past the end of 16, whose card goes without the player doing anything.
  await waitFor(30);
  expect(cards).toEqual([9, null, 16, null]);
});

test('the next day calls him anew', async () => {
  const { actHallLogic } = Logics;
  await waitFor(11);
  actHallLogic.came(F.CROSSSERVER3v3);
  // 00:50 of the next day for the midnight event, then 12:01, when 9 runs again and 16 has not
  // opened yet.
  Common.timMgr.serverTime = start + 13 * 3_600_000;
  actHallLogic.execute(WorldEvent.midNight, []);
  Common.timMgr.serverTime = start + 24 * 3_600_000 + 11 * 60_000;
  Common.evtMgr.dispatch(ModuleEvent.server_time_init);
  expect(cards).toEqual([9, null, 9]);
  actHallLogic.came(F.CROSSSERVER3v3);
  Common.timMgr.clearAll(actHallLogic);
});

test('who is at an event by himself, or has been there, is called to it no more', async () => {
  // 12:06: 16 has opened behind the card of 9. Visited while it waits, it loses its turn, so
  // closing 9 brings nothing up.
  await waitFor(16);
  // The card of another one stands before it.
  Logics.actHallLogic.came(F.ABATTOIR);
  Logics.actHallLogic.came(F.CROSSSERVER3v3);
  await waitFor(3);
  expect(cards).toEqual([9, null]);
});

test('a companion who waits there calls him once more', async () => {
  await waitFor(11);
  // The first round calls at 12:01, while the event runs, and brings a second card. The second
  // calls at 12:31, after its end at 12:30, and brings none.
  for (const isOver of [false, true]) {
    Logics.actHallLogic.came(F.CROSSSERVER3v3);
    if (isOver) await waitFor(30);
    Logics.actHallLogic.callAgain(F.CROSSSERVER3v3);
  }
  expect(cards.filter((card) => card === 9)).toEqual([9, 9]);
  Logics.actHallLogic.came(F.ABATTOIR);
});

test('nor is he who stands there as its hour comes', async () => {
  // Map 7 belongs to the event registered below, so the player is there before 12:05.
  const map = vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(7);
  eventMap({ fun: F.ABATTOIR, maps: 7, exit: 'own', enter() {}, leave() {} }).register();
  await waitFor(16);
  Logics.actHallLogic.came(F.CROSSSERVER3v3);
  await waitFor(3);
  map.mockRestore();
  expect(cards).toEqual([9, null]);
});

test('what has been decided before its time calls nobody any more, unless it goes on after all', async () => {
  const event = eventMap({ fun: F.ABATTOIR, maps: 7, open: [2], enter() {}, leave() {} });
  event.register();
  event.setState(2);
  await waitFor(16);
  Logics.actHallLogic.came(F.CROSSSERVER3v3);
  const called = [...cards];
  // State 4 is not among the `open` ones, so the card goes although the hour lasts until 12:40;
  // back in state 2 the event calls again.
  for (const state of [4, 2]) {
    event.setState(state);
    await waitFor(1);
  }
  expect([called, cards]).toEqual([[9, null, 16], [9, null, 16, null, 16]]);
});

test('nobody is called before the server has told its hour, nor into an event that bars him; who gets in while it runs is called then', async () => {
  const { actHallLogic } = Logics;
  // 12:06 for the server, 5:06 without its zone.
  vi.setSystemTime(start + 16 * 60_000);
  Object.assign(Common.timMgr, { serverTime: start + 16 * 60_000, openServerTime: 0 });
  Game.jsons.distribute = {};
  actHallLogic.execute(WorldEvent.loginOk, []);
  Common.timMgr.openServerTime = 2_602_010_000;
  let hasGuild = false;
  actHallLogic.setBar(F.ABATTOIR, () => (hasGuild ? undefined : 'no guild'));
  Common.evtMgr.dispatch(ModuleEvent.server_time_init);
  // Only this function is opened again. Event 9, whose hour has also come at 12:06, must not add a
  // card.
  openFunctions([F.ABATTOIR]);
  await waitFor(1);
  expect(cards).toEqual([]);
  hasGuild = true;
  // The bar is a function, so the new value of `hasGuild` counts as soon as the hall looks again.
  actHallLogic.dataChanged();
  await waitFor(1);
  expect(cards).toEqual([16]);
});

test('an event calls nobody before the feature that says whom it keeps out has come: that is loaded first', async () => {
  let arrive = (): void => {};
  // Keeps the callback instead of calling it, so the test decides when the module has come.
  // Sixteen minutes of waiting may ask for it just once.
  const loadModule = vi.fn((_name: string, loaded: () => void) => { arrive = loaded; });
  Object.assign(Common.moduleMgr, { loadModule, hasModule: () => false });
  Game.jsons.distribute = {};
  openFunctions([F.ABATTOIR]);
  await waitFor(16);
  const called = (): unknown[] => cards.filter(Boolean);
  expect([called(), loadModule.mock.calls.map(([name]) => name)]).toEqual([[], ['abattoir']]);
  Object.assign(Common.moduleMgr, { hasModule: () => true });
  arrive();
  await waitFor(1);
  expect(called()).toEqual([16]);
});

// Times are in seconds and go up to the next whole minute: 3661 seconds are 61 minutes and one
// second, told as 62, which is 1 hour 2 minutes; 59 seconds are told as 1 minute.
test.each([
  { isOpen: true, openOverTime: -100, endOverTime: 3661, text: 'Còn 01 giờ 02 phút' },
  { isOpen: true, openOverTime: -100, endOverTime: 7199, text: 'Còn 02 giờ 00 phút' },
  { isOpen: false, openOverTime: 59, endOverTime: 3661, text: 'Mở sau 00 giờ 01 phút' },
  { isOpen: false, openOverTime: -1, endOverTime: -1, text: 'Hôm nay đã kết thúc' },
])('$text', ({ text, ...times }) => {
  expect(timeText(times)).toBe(text);
});

test('an event that he is kept out of does not concern him', () => {
  const { actHallLogic } = Logics;
  const event = actHallLogic.actDataMap[16]!;
  // A bar that returns a text keeps the player out; one that returns undefined lets him in.
  actHallLogic.setBar(F.ABATTOIR, () => 'no guild');
  const barred = actHallLogic.concerns(event);
  actHallLogic.setBar(F.ABATTOIR, () => undefined);
  expect([barred, actHallLogic.concerns(event)]).toEqual([false, true]);
});
