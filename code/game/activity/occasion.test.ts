/*
 * Checks an occasion, whose goals a feature keeps itself, against a fake clock, and how row rules
 * of several origins combine. A shared state object plays the feature: the occasion's window and
 * lines read it whenever they are asked, and claiming a goal writes back to it. Tests change the
 * state or the bag, let time pass, and then look at the icon, tab and dot together. The last test
 * needs no occasion; it claims rows of two sample activities and counts requests and tips.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { openFunctions, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { isShown, waitsIn } from '#game/module/hub';
import { heldAmount } from '#game/shop/costs';
import { rowRules } from './activityRules';
import { claim } from './claim';
import { content } from './contentTypes';
import { goal, Occasion, waitingFirst } from './Occasion';
import { sampleActivity } from './sampleActivity';

vi.useFakeTimers({ now: Date.UTC(2026, 2, 1) });
afterAll(() => void vi.useRealTimers());

const [GIFTS, OTHER] = [6001, 6002];
const SHELL = 71;
/**
 * One object answers both mocked calls, so what is written to it through either shows in seen().
 * It is therefore reset in place before each test, not replaced.
 */
const icon = { isShow: false, bottomtext: '', distribute: { activitytime: 1 }, bubble: 0 };
/** What the feature keeps. */
let state: { startsMs: number; taken: readonly number[] };
let gifts: Occasion;

const have = (amount: number): void => void Logics.itemLogic.itemPack.put(Object.assign(Item.fromTypeId(SHELL), { id: SHELL, amount, position: 1 }));
const tab = { fun: GIFTS, name: 'Quà', lists: true };
const seen = (): unknown => [icon.isShow, isShown(tab), waitsIn(tab)];
/**
 * The lines are built anew on each press, so a second press already sees the goal as taken, even
 * before dataChanged.
 */
const press = (need: number): void => claim(gifts.content.lines!(gifts).find(({ words }) => words === String(need))!.parts[0]);

beforeEach(() => {
  testGame();
  Game.player.level = 10;
  openFunctions([GIFTS, OTHER]);
  Object.assign(icon, { isShow: false, bubble: 0 });
  for (const ask of ['registerIcon', 'getRegisterNotifyData'] as const) vi.spyOn(Logics.mainScreenLogic, ask).mockReturnValue(icon as never);
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  // The window runs from 5 to 15 seconds after setup, so each test begins with the occasion still
  // closed.
  state = { startsMs: Common.timMgr.serverTime + 5000, taken: [] };
  gifts = new Occasion({
    fun: GIFTS, window: () => ({ startTime: state.startsMs, endTime: state.startsMs + 10_000 }), order: waitingFirst,
    lines: () =>
      [10, 20].map((need) =>
        goal({
          words: String(need),
          have: heldAmount(SHELL),
          need,
          prize: '5*100',
          isTaken: state.taken.includes(need),
          // A new array replaces the old one, so a list already noted in the steps stays as it
          // was.
          take: () => void (state.taken = [...state.taken, need]),
        }),
      ),
  });
  Logics.funnyActLogic.join(gifts);
});

test("a feature's own goals: icon, tab and dot come and go with their time and with what is counted; each is taken once", () => {
  const steps: unknown[] = [seen()];
  pass(6000);
  steps.push(seen());
  have(10);
  pass(200);
  // Ten shells are held and this goal needs 20, so the press takes nothing and the dot stays lit
  // for the goal of 10.
  press(20);
  steps.push(seen());
  press(10);
  press(10);
  gifts.dataChanged();
  pass(200);
  steps.push(seen(), state.taken);
  have(30);
  pass(200);
  steps.push(seen(), waitingFirst(gifts.content.lines!(gifts)).map(({ words }) => words));
  // About 16.6 seconds have passed by now, beyond the end at 15, so everything goes although a
  // reached goal is still untaken.
  pass(10_000);
  steps.push(seen());
  expect(steps).toEqual([
    [false, false, false],
    [true, true, false],
    [true, true, true],
    [true, true, false],
    [10],
    [true, true, true],
    ['20', '10'],
    [false, false, false],
  ]);
});

test('it begins anew when its feature learns of another time', () => {
  pass(20_000);
  state.startsMs = Common.timMgr.serverTime;
  gifts.dataChanged();
  pass(200);
  expect(seen()).toEqual([true, true, false]);
  // Pages draw it anew, though nothing more can be had.
  let drawn = 0;
  gifts.on('commonMaindataChanged', null, () => { drawn += 1; });
  // Five changes in a row are gathered into one redraw.
  for (let i = 0; i < 5; i++) gifts.dataChanged();
  pass(200);
  expect(drawn).toBe(1);
});

test('rules of a function or an activity add to those of the content, and one rule decides dot, button and request', () => {
  const type = 9021;
  content(type, { row: { words: () => 'of the content', bars: () => 'closed to all' } });
  rowRules({ activities: [304] }, { bars: () => 'closed by its number' });
  // For row 2 this rule answers undefined, and that answer counts: it lifts both the bar by number
  // and the one of the content.
  rowRules({ fun: OTHER, activities: [304] }, { bars: ({ index }) => (index === 2 ? undefined : 'closed here') });
  const send = vi.fn();
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  const rows = [GIFTS, OTHER].map((fun) => sampleActivity(fun, type).rowAt(2)!);
  for (const row of rows) {
    row.ask = send;
    row.claim();
  }
  // The first row is barred, so it shows a tip and sends nothing; the second sends once. Both keep
  // the words of the content, since no later rule gives any.
  expect([rows.map((row) => row.checkCanGain()), rows.map((row) => row.line().words), send.mock.calls.length, told.mock.calls]).toEqual([
    [false, true],
    ['of the content', 'of the content'],
    1,
    [['closed by its number']],
  ]);
});
