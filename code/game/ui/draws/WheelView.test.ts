/*
 * Checks the record of a wheel together with its page: the answer to a spin goes into
 * `onServerInfo`, the page turns its needle, and then the prize is asked for and its window
 * opened. Time is faked and moved by `pass`; requests end in the `asked` mock and windows in the
 * `opened` spy, so that both can be counted. Answers are lists of strings, and those of a spin
 * start with '2'. Before each test `record` is made anew and the mocks are emptied.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent, type WheelRecord } from '#game/activity/wheels';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { heard } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import * as screens from '#game/module/screens';
import { testScreens } from '../testScreens';
import { WheelView } from './WheelView';

vi.useFakeTimers({ now: Date.UTC(2026, 2, 1, 4) });
afterAll(() => void vi.useRealTimers());

const TAKE = 3;
/**
 * The real function does not run, so no window opens. `vi.clearAllMocks` drops the recorded calls
 * but leaves this replacement in place.
 */
const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
const asked = vi.fn();
/**
 * A request for a prize is known by its third argument; other requests that reach the same mock do
 * not count.
 */
const taken = (): number => asked.mock.calls.filter(([, , sub]) => sub === TAKE).length;
let record: WheelRecord;

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));
beforeEach(() => {
  Object.assign(Game.commander, { msgAction: { toQueryCommonActInfo: asked } });
  record = sampleActivity(GameFunNumber.MAYDAYACTTURN, WheelContent.paid, { items1: '1,2,3,4,5,6,8' }) as WheelRecord;
  vi.clearAllMocks();
});

test('two results come one after the other; a place that the wheel does not have brings its prize too; who leaves while it turns has won, and is asked nothing more', () => {
  const page = Object.assign(new WheelView(), { data: record });
  stage.addChild(page);
  // Both answers come before any time passes, so the second has to wait for the first. After 600
  // ms nothing is asked for and the buttons rest; 2000 ms later both spins are done, also that of
  // place 9 on a wheel with seven items.
  for (const place of [3, 9]) record.onServerInfo(['2', String(place), '3']);
  pass(600);
  const rests = (): boolean[] => [page.__btn.disabled, page.__btnten.disabled];
  expect([taken(), opened.mock.calls.length, ...rests()]).toEqual([0, 0, true, true]);
  pass(2000);
  expect(rests()).toEqual([false, false]);
  expect([taken(), opened.mock.calls.map(([name, data]) => [name, (data as string[])[0]])]).toEqual([
    2,
    [
      ['TianMingAwardDialog', '3'],
      ['TianMingAwardDialog', '3'],
    ],
  ]);

  // Leaving in mid-turn still asks for the prize, so 2 becomes 3, but opens no third window. With
  // no page left to turn, the next answer asks at once, which makes 4.
  record.onServerInfo(['2', '5', '5']);
  pass(300);
  const closed = heard(ModuleEvent.onCloseMessageboxdlg);
  page.destroy();
  expect(closed.length).toBe(1);
  pass(3000);
  expect([taken(), opened.mock.calls.length, record.won]).toEqual([3, 2, []]);
  record.onServerInfo(['2', '5', '5']);
  expect(taken()).toBe(4);
});

test('a wheel turns also where its table does not tell how many times over the prize comes, and says what its table says of it', () => {
  const wheel = sampleActivity(GameFunNumber.ZPBBB, WheelContent.paid, { infomodel: 'Quay là trúng' }) as WheelRecord;
  const page = stage.addChild(Object.assign(new WheelView(), { data: wheel }));
  expect(page.__txtNote.innerHTML).toMatch(/^Quay là trúng<br\/>Trên đây/);
  wheel.onServerInfo(['2', '7', '7']);
  pass(300);
  expect([taken(), page.__needle.rotation > 0]).toEqual([0, true]);
  page.destroy();
});

test('a spin that stops nowhere has won nothing; a prize whose request a lost line took along is asked for again', () => {
  // No page is shown in this test, so a winning answer would ask at once: the 0 does not come from
  // a wheel that is still turning.
  for (const answer of [['2'], ['2', '0', '0']]) record.onServerInfo(answer);
  expect(taken()).toBe(0);
  record.onServerInfo(['2', '5', '5']);
  const login = (): number => {
    record.forget();
    record.queryInfo();
    return taken();
  };
  expect([taken(), login()]).toEqual([1, 2]);
  // This answer settles the prize: another login adds no request, and the count stays at 2.
  record.onServerInfo(['1', '1']);
  expect(login()).toBe(2);
});

test('a wheel counts down by itself, also where its table leaves the time out of the banner', () => {
  const wheel = sampleActivity(GameFunNumber.MAYDAYACTTURN, WheelContent.paid, { timetype: 1 });
  const page = stage.addChild(Object.assign(new WheelView(), { data: wheel }));
  expect(page.__time.text).toMatch(/^Còn: ./);
  page.destroy();
});

test('a wheel for keys says what its table says of it beside the recharge that opens it; without steps its first prize is that of the table', () => {
  const wheel = sampleActivity(GameFunNumber.HXCARNIVAL, WheelContent.keys, { desc: 'Quay là trúng' });
  const { note, places } = wheel.content.wheel!.shows(wheel);
  expect([note, places[0]]).toEqual([expect.stringMatching(/10K Xu.*Quay là trúng$/), { item: 960000010, num: 5 }]);
});

test('whoever left a wheel while it turned can turn it again', () => {
  const page = stage.addChild(Object.assign(new WheelView(), { data: record }));
  record.onServerInfo(['2', '5', '5']);
  pass(300);
  expect(page.__btn.disabled).toBe(true);
  // `removeSelf` keeps the page object, so its buttons would come back disabled if showing it did
  // not enable them again.
  page.removeSelf();
  stage.addChild(page);
  expect(page.__btn.disabled).toBe(false);
  page.destroy();
});

test('who leaves a wheel for keys while it turns sees what he has won', () => {
  const wheel = sampleActivity(GameFunNumber.HXCARNIVAL, WheelContent.keys) as WheelRecord;
  const page = stage.addChild(Object.assign(new WheelView(), { data: wheel }));
  wheel.onServerInfo(['2', '1', '5-10']);
  pass(300);
  expect(opened.mock.calls).toEqual([]);
  page.destroy();
  // Though the page is gone, the prize is asked for once and its window opens, unlike with the
  // paid wheel above.
  pass(3000);
  expect([taken(), opened.mock.calls]).toEqual([1, [['CommonAwardDialog', ['5-10']]]]);
});

test('each spin of the bowl brings its own treasure, wherever the pointer stops', () => {
  const bowl = sampleActivity(GameFunNumber.OPENBETAACT, WheelContent.steps) as WheelRecord;
  // Row i holds 100 * (i + 1), so the amount in a window tells its row: 200 is the second and 300
  // the third, though both spins stop at place 1.
  bowl.rewards().forEach((row, i) => { row.items1 = `5*${100 * (i + 1)}`; });
  const page = Object.assign(new WheelView(), { data: bowl });
  stage.addChild(page);
  // It always takes its time.
  expect(page.__iscont.visible).toBe(false);
  bowl.onServerInfo(['1', '2', '0']);
  for (const place of [1, 1]) bowl.onServerInfo(['2', String(place)]);
  pass(3000);
  expect(opened.mock.calls).toEqual([['CommonAwardDialog', ['5-200']], ['CommonAwardDialog', ['5-300']]]);
  page.destroy();
});

test('of the lucky ones, whose list the wheel itself knows, only those are read who are somebody', () => {
  expect(Logics.xunBaoLogic).toBeDefined();
  const wheel = sampleActivity(GameFunNumber.MAYDAYACTTURN, WheelContent.paid, { items1: '1,2' });
  const page = stage.addChild(Object.assign(new WheelView(), { data: wheel }));
  // The second entry has id 0 and no name, and must not become a line of the list.
  const infos = [{ id: 7, name: 'Lan' }, { id: 0, name: '' }].map((who) => ({ ...who, data1: 3, data2: 0, data3: 0 }));
  Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type: 136, isFinish: 1, infos } as never);
  pass(100);
  expect(page.__list.array.map(({ data }) => (data as { name: string }).name)).toEqual(['Lan']);
  page.destroy();
});
