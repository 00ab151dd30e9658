/*
 * Tests the bars and the prompt that take a player off a map when time runs out. The clocks are
 * faked: each timed test sets a server time, builds the view, lets seconds pass with `run` and
 * then compares what is shown and how often `toLeave` was called. That one mock serves the whole
 * file, so it is cleared before each test.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { testScreens } from '#game/ui/testScreens';
import { ComDupLicateTopView } from './ComDupLicateTopView';
import { ComKuaFuLeaveTopView, nextClosing } from './ComKuaFuLeaveTopView';
import { CommonLeaveMapTipsDialog } from './CommonLeaveMapTipsDialog';

// Only these two clocks are faked, so real timers such as setTimeout keep running as usual.
vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const toLeave = vi.fn();

/** The server's clock, in its own zone: two hours east. */
function setClock(time: string): void {
  vi.setSystemTime(new Date(`${time}+02:00`));
  // Getters rather than fixed values, so the server time moves on as the faked `Date` does. The
  // zone is given in minutes: 120 matches the +02:00 above.
  Object.defineProperty(Common.timMgr, 'serverTime', { get: () => Date.now(), configurable: true });
  Object.defineProperty(Common.timMgr, 'serverTimeZone', { get: () => 120, configurable: true });
}

const run = (seconds: number) => pass(1000 * seconds, 250);

beforeEach(() => {
  testScreens();
  toLeave.mockClear();
  Object.assign(Game.commander, { fightboss: { toLeave } });
});

// With `seasons` the map closes at midnight, otherwise at 01:00. The closing moves on to the next
// night at 08:00: at 07:59 the expected answer is still 01:00 of the same morning, almost seven
// hours past.
test.each([
  { now: '2026-05-05T23:59:30', seasons: true, closes: '2026-05-06T00:00:00' },
  { now: '2026-05-06T08:00:00', seasons: true, closes: '2026-05-07T00:00:00' },
  { now: '2026-05-06T00:20:00', seasons: false, closes: '2026-05-06T01:00:00' },
  { now: '2026-05-05T20:00:00', seasons: false, closes: '2026-05-06T01:00:00' },
  { now: '2026-05-06T07:59:00', seasons: false, closes: '2026-05-06T01:00:00' },
  { now: '2026-05-06T08:00:00', seasons: false, closes: '2026-05-07T01:00:00' },
])('at $now the map closes at $closes', ({ now, seasons, closes }) => {
  setClock(now);
  expect(new Date(nextClosing(Date.now(), seasons)).toISOString()).toBe(new Date(`${closes}+02:00`).toISOString());
});

test('the closing bar shows in the last minute and sends the player out once', () => {
  // This is 61 seconds before 01:00, so the bar is still hidden. One second later it reads 60,
  // after 51 more it reads 09, and the last 15 seconds run past the closing to show that the
  // player is sent out just once.
  setClock('2026-05-06T00:58:59');
  const bar = stage.addChild(new ComKuaFuLeaveTopView());
  expect(bar.visible).toBe(false);
  run(1);
  expect([bar.visible, bar.__time.value]).toEqual([true, '60']);
  run(51);
  expect(bar.__time.value).toBe('09');
  run(15);
  expect(toLeave.mock.calls).toEqual([[true]]);
  bar.destroy();
});

test('on maps that close for the night the bar waits, and leaves with the player', () => {
  Common.moduleMgr = { getScreen: (_module: string, _name: string, use: (screen: unknown) => void) => use(ComKuaFuLeaveTopView) } as never;
  const bars = [MapIdConst.FOURSEASON_BAIHU_START, MapIdConst.LONGSHENTEMPLE_MAPID, MapIdConst.MAINCITY_MAPID].map((mapId) => {
    vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(mapId);
    const shown: unknown[] = [];
    vi.spyOn(Logics.mainScreenLogic, 'addViewClean').mockImplementation((view) => void shown.push(stage.addChild(view)));
    Logics.fightBossLogic.onMapChanged();
    // The second number counts bars still on the stage: it stays 1 on the second map and falls to
    // 0 on the third, so the earlier bar must have gone.
    return [shown.length, stage.children.filter((child) => child instanceof ComKuaFuLeaveTopView).length];
  });
  expect(bars).toEqual([[1, 1], [1, 1], [0, 0]]);
});

test('the leave prompt goes on counting after "leave now" and takes the player off after half a minute', () => {
  setClock('2026-05-06T12:00:00');
  const prompt = Common.dlgMgr.open(CommonLeaveMapTipsDialog, 'Hết lượt');
  prompt.__okBtn.event(Events.click);
  // The click made one call without arguments. The forced leave is the second call, with `true`,
  // and comes after the 30 seconds are over: not yet at 28, but done at 32.
  run(28);
  expect([toLeave.mock.calls, prompt.isPopup]).toEqual([[[]], true]);
  run(4);
  expect([toLeave.mock.calls, prompt.isPopup]).toEqual([[[], [true]], false]);
});

test('a dungeon bar shows picture and digits, or a line, and keeps its last text at the end', () => {
  setClock('2026-05-06T12:00:00');
  const bar = stage.addChild(new ComDupLicateTopView());
  bar.setEndTime(Date.now() + 65_000);
  expect([bar.__time.value, bar.__img.visible, bar.__labtime.visible]).toEqual(['1 phút 5 giây', true, false]);
  bar.setEndTime(Date.now() + 2000, 1);
  run(5);
  expect([bar.__img.visible, bar.__labtime.text]).toEqual([false, 'Thời gian còn: giây 0']);
  bar.destroy();
});
