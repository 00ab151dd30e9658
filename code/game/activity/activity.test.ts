/*
 * Checks how activities live in `funnyActLogic`: when they begin and end, what the server's
 * answers change in them, what can be claimed and what the icon of their function shows. The setup
 * fills the activity table and logs in. A test then sends windows with `times` and answers with
 * `tell`, lets time pass with `waitFor`, and looks at the records, the icon objects and `asked`,
 * which gathers the requests sent. The clock, `asked` and the icon of `FUN` are shared, so the
 * setup puts them back before each test. The last tests turn to the words by which answers are
 * read and written.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, heard, openFunctions, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { WorldEvent } from '#game/WorldEvent';
import { frames } from '#engine/frames';
import { DAY_MS } from '#game/utils/TimeUtils';
import { VIEWTYPE } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import './CommonActivityMainData';
import { content } from './contentTypes';
import { bundleOffer, isBundleCheaper } from './passBundle';
import { counts, mask, num, one, pairs, readAnswer, skip, until, window } from './words';

const start = Date.UTC(2026, 2, 1, 4);
vi.useFakeTimers({ now: start });
afterAll(() => void vi.useRealTimers());

const plain = 9001;
const pass = 9002;
const counted = 9003;
const dated = 9004;
const broken = 9005;
const sold = 9006;
const paid = 9007;
content(plain, {});
content(paid, { banner: { values: ({ myvalue }) => myvalue / 100, words: 'Đã nạp: %1K Xu' } });
content(sold, { money: () => ({ amount: 6, gift: 900 }) });
// Claims activity 302 and a whole function for itself, so these are read as counts even where the
// table names a content type that is not registered.
content(counted, { activities: [302], functions: [GameFunNumber.CHAOZHILINGYU], read: [counts()] });
content(broken, { more: () => rewardsOf('')[0].num });
// Asks once for each of two kinds, and reads an answer by the kind that stands before its values.
// A row is over only when both of its tracks have been taken `num` times.
content(pass, {
  ask: [1, 2],
  read: { 1: [num('myvalue'), mask(), mask('hasNum2')], 2: [pairs('killnum')] },
  row: { over: (row) => row.hasNum >= row.num && row.hasNum2 >= row.num },
});
// The answer for 310 has one more field before its counts, so the reading is chosen by the
// activity and not by the content alone.
content(dated, { read: ({ id }) => (id === 310 ? [skip, counts()] : [counts()]) });

const FUN = GameFunNumber.TREEPLANTDAY;
const icon = { funID: FUN, isShow: false, bubble: 0, bottomtext: '', distribute: { activitytime: 1 } };

const passIcon = { ...icon, funID: GameFunNumber.ZHANLINGFLY };
/** Of a line of gear whose first gifts stand among the activities. */
const GEAR = GameFunNumber.SHENQIEQUIPFORESHOW;
const gearIcon = { ...icon, funID: GEAR };
/**
 * Functions other than `FUN` and `GEAR` share the icon of the pass, CHAOZHILINGYU among them.
 */
const iconOf = (fun: number): never => (fun === FUN ? icon : fun === GEAR ? gearIcon : passIcon) as never;

/** An activity of so many rows, whose targets are 10, 20, 30 … */
function activity(id: number, rows: number, main: object = {}, fun: number = FUN): Record<number, object> {
  // Numbers follow one scheme: activity 304 has its main row at 30400 and its row 2 at 30402. Item
  // 1001 stands twice in a prize and 5 is in the setup's table of virtual items, so the whole
  // takes one place in the bag.
  const all: Record<number, object> = { [100 * id]: { id: 100 * id, fun, contenttype: plain, actionid: 3188, name: `Sự kiện ${id}`, ...main } };
  for (let i = 1; i <= rows; i++) all[100 * id + i] = { id: 100 * id + i, fun, num: 1, condition: String(10 * i), items: '1001*2,1001*5,5*100' };
  return all;
}

beforeEach(() => {
  vi.setSystemTime(start);
  testGame({
    sevendaylateron: {
      ...activity(302, 2, { contenttype: 77_777 }),
      ...activity(303, 2, { contenttype: broken }),
      ...activity(304, 40),
      ...activity(305, 3, { contenttype: pass }),
      ...activity(306, 2, { contenttype: 77_777 }),
      ...activity(307, 2), ...activity(308, 3, { contenttype: counted }), ...activity(437, 2, { contenttype: pass }, GameFunNumber.ZHANLINGFLY),
      ...activity(309, 2, { contenttype: dated }),
      ...activity(310, 2, { contenttype: dated }),
      ...activity(311, 2, { contenttype: sold }),
      ...activity(312, 2, { contenttype: paid }),
      ...activity(438, 2, { contenttype: pass }, GameFunNumber.ZHANLINGFLY),
      46801: { id: 46_801, fun: GEAR, items: '5*1' },
      ...activity(614, 1, {}, GameFunNumber.CHAOZHILINGYU),
      ...activity(615, 2, { contenttype: 77_777 }, GameFunNumber.CHAOZHILINGYU),
    },
    operations: { 304: { id: 304, funid: FUN, activity: 304 }, 308: { id: 308, funid: FUN, activity: 307 } }, virtualitem: { 5: { id: 5 } },
  });
  Common.timMgr.serverTime = start;
  openFunctions([FUN, GameFunNumber.ZHANLINGFLY, GameFunNumber.CHAOZHILINGYU]);
  Object.assign(icon, { isShow: false, bubble: 0 });
  // Both ways to an icon lead to the plain objects above, so a test reads from them directly what
  // the logic has set.
  vi.spyOn(Logics.mainScreenLogic, 'registerIcon').mockImplementation(iconOf);
  vi.spyOn(Logics.mainScreenLogic, 'getRegisterNotifyData').mockImplementation(iconOf);
  Logics.funnyActLogic.execute(WorldEvent.loginOk, []);
  // Drops what the login itself has asked, so that a test counts its own requests only.
  asked.length = 0;
});

const now = (): number => Common.timMgr.serverTime;
const tell = (text: string): void => void Common.evtMgr.dispatch(ModuleEvent.actinfostring, text);
/**
 * Builds the server's text: a leading 80, then one `id-from-to` for each window, such as
 * `80|304-1000-2000`. Activities that are not named keep the window they have.
 */
const times = (...windows: [id: number, from: number, to: number][]): void =>
  void Common.evtMgr.dispatch(ModuleEvent.acttimeopen, ['80', ...windows.map((entry) => entry.join('-'))].join('|'));
const record = (id: number): CommonActivityMainData => Logics.funnyActLogic.recordOf(id)!;
/**
 * Half seconds give the logic frames between the timers. The last step may be shorter for the
 * timers, while its frame still gets 500.
 */
async function waitFor(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 500) {
    await vi.advanceTimersByTimeAsync(Math.min(500, left));
    frames.step(500);
  }
}

test('an activity begins and ends at its moments, keeps its record, and is asked for once', async () => {
  const from = now() + 5000;
  times([304, from, from + 10_000]);
  expect([icon.isShow, record(304)]).toEqual([false, undefined]);
  await waitFor(6000);
  expect([icon.isShow, Logics.funnyActLogic.running(FUN).map(({ id }) => id)]).toEqual([true, [304]]);
  const first = record(304);
  tell('3188|304|25|1');
  // Only the end moves, from 15 to 17 seconds after the start of the test. The record must stay
  // the same object, with value 25 and row 1 taken, and no second request may go out.
  times([304, from, from + 12_000]);
  expect([record(304) === first, first.myvalue, first.rowAt(1)!.hasNum, asked.filter(([name]) => name === 'toQueryCommonActInfo').length]).toEqual([
    true,
    25,
    1,
    1,
  ]);
  // 18 seconds in, past the moved end.
  await waitFor(12_000);
  expect([icon.isShow, Logics.funnyActLogic.running(FUN)]).toEqual([false, []]);
});

test('nothing of an activity is offered until its state is told, or the answer is overdue, also where the clock was set back meanwhile', () => {
  // After `forget` an answer is awaited for 3 seconds: still at 2999 ms, no longer at 3000. A
  // clock set back by a day must end the waiting too, or it would last that day as well. The
  // window begins two days back so that the activity still runs then.
  const isUntold = [0, 2999, 3000, -DAY_MS].map((passedMs) => {
    times([304, now() - 2 * DAY_MS, now() + DAY_MS]);
    record(304).forget();
    Common.timMgr.serverTime += passedMs;
    return record(304).isUntold;
  });
  expect(isUntold).toEqual([true, true, false, false]);
});

test('gifts that are no activity leave the icon of their feature alone', () => {
  gearIcon.isShow = true;
  // 46801 stands in the table without a main row 46800, so it makes no activity, and its function
  // must not lose the icon for lack of one.
  Logics.funnyActLogic.initData();
  expect(gearIcon.isShow).toBe(true);
});

test('who has paid asks what is left of all that is sold for money', () => {
  times([304, now() - 1000, now() + 5000], [311, now() - 1000, now() + 5000]);
  asked.length = 0;
  // However many payments come together, they are asked once.
  for (let i = 0; i < 2; i++) Common.evtMgr.dispatch(ModuleEvent.paid);
  // The question goes out with the next frame, once for both payments. 304 has no `money` in its
  // content and is left out.
  frames.step(16);
  expect(asked.filter(([name]) => name === 'toQueryCommonActInfo').map(([, , id]) => id)).toEqual([311]);
});

test('what was recharged is told in full, also parts of a unit', () => {
  times([312, now(), now() + DAY_MS]);
  // The banner divides by 100: 1250 becomes 12,5 and 125 million becomes 1.250.000, with the comma
  // and dots of Vietnamese numbers.
  const told = [1250, 125_000_000].map((myvalue) => Object.assign(record(312), { myvalue }).getInfoString());
  expect(told).toEqual(['Đã nạp: 12,5K Xu', 'Đã nạp: 1.250.000K Xu']);
});

test('a row for a further day comes as that day begins, at the hour when the activity began', async () => {
  // The second day begins in 3 seconds. The value 25 reaches the targets 10 and 20, but row 2 is
  // in view on days 2 and 3 only, so it counts just after those seconds and is hidden again on day
  // 4.
  times([304, now() - DAY_MS + 3000, now() + 5 * DAY_MS]);
  Object.assign(record(304).rowAt(2)!, { viewType: VIEWTYPE.OPENDAY, viewvalue: '2-3' });
  tell('304|25|0');
  expect(record(304).canGainCount).toBe(1);
  await waitFor(4000);
  expect(record(304).canGainCount).toBe(2);
  const isInView = [1, 2].map(() => {
    Common.timMgr.serverTime += DAY_MS;
    return record(304).rowAt(2)!.checkCanView();
  });
  expect(isInView).toEqual([true, false]);
});

test('an activity that runs once more begins anew and is asked for again', async () => {
  times([304, now(), now() + 5000]);
  tell('3188|304|25|1');
  await waitFor(6000);
  // The first run ended a second ago, so the same number with a new window is a new run: value and
  // taken rows fall back to 0, and a second request goes out.
  times([304, now(), now() + 5000]);
  expect([record(304).myvalue, record(304).rowAt(1)!.hasNum, asked.filter(([name]) => name === 'toQueryCommonActInfo').length]).toEqual([0, 0, 2]);
});

test('answers: what is missing or empty changes nothing, masks reach beyond row 32, the same answer tells nobody twice', () => {
  times([304, now(), now() + DAY_MS]);
  const { rewards } = record(304);
  const taken = (): number[] => rewards.call(record(304)).filter(({ hasNum }) => hasNum).map(({ index }) => index);
  let told = 0;
  record(304).on('commonMaindataChanged', null, () => { told += 1; });
  // Bit 0 is row 1, so 1, 4 and 2^34 stand for rows 1, 3 and 35. The last one does not fit into 32
  // bits, hence the BigInt.
  tell(`304|30|${1n + 4n + (1n << 34n)}|7`);
  const once = told;
  tell(`304|30|${1n + 4n + (1n << 34n)}|7`);
  expect([once > 0, told === once, taken(), record(304).myvalue2]).toEqual([true, true, [1, 3, 35], 7]);
  // A negative mask is a 32-bit number with its highest bit set: -2147483647 has bits 0 and 31,
  // which are rows 1 and 32.
  tell('304|30|-2147483647');
  expect(taken()).toEqual([1, 32]);
  tell(`304|30|${1n + 4n + (1n << 34n)}|7`);
  // Empty fields leave the taken rows as they were. A 0 in front does not lower `myvalue` either,
  // whereas a 0 as mask or as `myvalue2` is taken at its word in the answer after this.
  tell('304|0||');
  expect([record(304).myvalue, taken()]).toEqual([30, [1, 3, 35]]);
  tell('304|0|0|0');
  expect([record(304).myvalue, taken(), record(304).myvalue2]).toEqual([30, [], 0]);
  tell('999|5|1');
  // Nobody knows what 306 is about; its value is no activity.
  tell('306|304|50');
  expect(record(304).myvalue).toBe(30);
});

test('what can be taken lights the icon; a claim needs room, and only for the row it names', () => {
  times([304, now(), now() + DAY_MS]);
  // 25 reaches rows 1 and 2, and mask 1 says that row 1 is taken, so one row is left to claim.
  tell('304|25|1');
  expect([record(304).canGainCount, icon.bubble > 0, record(304).rowAt(2)!.needpackagecount]).toEqual([1, true, 1]);
  const room = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  Logics.funnyActLogic.toGain(3188, 304, 2, FUN);
  expect([asked.filter(([name]) => name === 'toGainCommonAct'), room.mock.calls]).toEqual([[], [[1, 'tell']]]);
  room.mockReturnValue(true);
  record(304).rowAt(2)!.claim();
  expect(asked.at(-1)).toEqual(['toGain', 3188, 304, 2, 2, 1]);
  // Claimed already, and not reached yet.
  const before = asked.length;
  record(304).rowAt(1)!.claim();
  expect(asked.filter(([name], i) => i >= before && name === 'toGain')).toEqual([]);
});

test('what has ended calls no more, though its function still has another one', async () => {
  times([304, now(), now() + 5000], [307, now(), now() + DAY_MS]);
  tell('304|25|1');
  const before = icon.bubble > 0;
  await waitFor(6000);
  Logics.funnyActLogic.updateNotify(FUN);
  // The ended record still counts its unclaimed row, yet the bubble follows the running activities
  // alone; 307 keeps the icon in view.
  expect([before, record(304).canGainCount, icon.isShow, icon.bubble > 0]).toEqual([true, 1, true, false]);
});

test('an activity that cannot be counted takes no other one with it', () => {
  // The failure of 303 is logged and not thrown on, which lets the count of 304 go ahead. It is
  // muted here and only checked for having been told.
  const told = vi.spyOn(console, 'error').mockReturnValue();
  times([303, now(), now() + DAY_MS], [304, now(), now() + DAY_MS]);
  for (const activity of [303, 304]) tell(`3188|${activity}|10|0`);
  expect([told.mock.calls.length > 0, record(303).canGainCount, record(304).canGainCount]).toEqual([true, 0, 1]);
  told.mockRestore();
});

test('a pass answers by kinds: its two tracks, then its kills', () => {
  times([305, now(), now() + DAY_MS]);
  expect(asked.filter(([name]) => name === 'toQueryCommonActInfo')).toEqual([['toQueryCommonActInfo', 3188, 305, 1], ['toQueryCommonActInfo', 3188, 305, 2]]);
  // Kind 1, value 1, then the two tracks: mask 5 is binary 101, rows 1 and 3 of the first; mask 2
  // is row 2 of the second.
  tell('305|1|1|5|2');
  // The place of a pair picks the row, not its first number: 15 goes to row 1 and 40 to row 2,
  // though both begin with 3.
  tell('305|2|3-15|3-40');
  expect(record(305).rewards().map(({ hasNum, hasNum2, killnum }) => [hasNum, hasNum2, killnum])).toEqual([[1, 0, 15], [0, 1, 40], [1, 0, 0]]);
  // This content reads the value with `num`, so a 0 does replace it, unlike in the plain one.
  tell('305|1|0');
  expect(record(305).myvalue).toBe(0);
  // There is nothing to read for kind 9, so its values must not end up in the rows.
  tell('305|9|1|1|1');
  expect(record(305).rowAt(2)!.hasNum).toBe(0);
});

test('the icon of a pass stays until both tracks of all rows are taken, also beyond its time', async () => {
  times([438, now(), now() + 5000]);
  await waitFor(6000);
  // Mask 3 takes both rows of the first track and mask 1 only row 1 of the second, so row 2 is
  // still owed and the icon stays after the end.
  tell('3188|438|1|1|3|1');
  expect(passIcon.isShow).toBe(true);
  tell('3188|438|1|1|3|3');
  expect(passIcon.isShow).toBe(false);
});

test('a pass that has ended stays for the rest of its day, and is gone on the next where nothing was earned in it', async () => {
  const { funnyActLogic } = Logics;
  const passes = (): number => funnyActLogic.running(GameFunNumber.ZHANLINGFLY).length;
  times([437, now(), now() + 2000]);
  const seen = [passes()];
  await waitFor(3000);
  seen.push(passes());
  // Both the later date and the midnight event are needed here: the pass outlived its end within
  // the same day, and no answer has told of anything earned.
  Common.timMgr.serverTime += DAY_MS;
  funnyActLogic.execute(WorldEvent.midNight, []);
  await waitFor(500);
  expect([...seen, passes()]).toEqual([1, 1, 0]);
});

test('who comes back after the end of a pass finds what he has earned in it, and all of it beside one that runs', () => {
  const passes = (): number[] => Logics.funnyActLogic.running(GameFunNumber.ZHANLINGFLY).map(({ id }) => id);
  times([437, now() - 2 * DAY_MS, now() - DAY_MS]);
  const alone = [passes()];
  // 25 reaches both rows and none is taken, so the ended pass comes back into the list. With mask
  // 3 on both tracks nothing is left in it, and it goes again.
  tell('3188|437|1|25|0|0');
  alone.push(passes());
  tell('3188|437|1|1|3|3');
  alone.push(passes());
  tell('3188|437|1|25|0|0');
  // Names 438 alone; the ended 437 stays beside it until all of it is taken.
  times([438, now(), now() + DAY_MS]);
  expect([...alone, passes()]).toEqual([[], [437], [], [437, 438]]);
  tell('3188|437|1|1|3|3');
  expect(passes()).toEqual([438]);
});

test('all passes at once are spoken of only while that costs less than those that he lacks', () => {
  const bought = vi.spyOn(Logics.funnyActLogic, 'getDirectNum');
  const end = vi.spyOn(Common.timMgr, 'getCurToServerTime').mockReturnValue(now() + DAY_MS);
  // From three bought passes on the bundle is no longer cheaper, yet it can still be had; only
  // with five is it refused. The two answers are therefore checked apart.
  const worth = [0, 2, 3, 4, 5].map((count) => {
    bought.mockReturnValue(count);
    return [isBundleCheaper(), bundleOffer().refusal === undefined];
  });
  for (const spy of [bought, end]) spy.mockRestore();
  // Who asks for the whole has it all the same.
  expect(worth).toEqual([[true, true], [true, true], [false, true], [false, true], [false, false]]);
});

test('the icon of the jade gifts comes with the offer that they go with, however late that opens', async () => {
  times([614, now(), now() + DAY_MS]);
  tell('3188|614|0|0');
  await waitFor(1000);
  const before = passIcon.isShow;
  // The flag is set without any event, so the icon has to find the change by itself while time
  // passes.
  Logics.commonLogic.isPreRechargeOpen = true;
  await waitFor(1000);
  expect([before, passIcon.isShow]).toEqual([false, true]);
});

test('activities of one content can answer each in its own way', () => {
  times([309, now(), now() + DAY_MS], [310, now(), now() + DAY_MS]);
  tell('3188|309|0 1');
  // The leading 5 is the field that is skipped for 310; its counts are `1 0`.
  tell('3188|310|5|1 0');
  expect([309, 310].map((id) => record(id).rewards().map(({ hasNum }) => hasNum))).toEqual([[0, 1], [1, 0]]);
});

test('midnight closes the windows, begins all values anew and asks again', () => {
  times([304, now(), now() + 2 * DAY_MS]);
  tell('304|25|1');
  const closed = heard(ModuleEvent.closedialog);
  asked.length = 0;
  Logics.funnyActLogic.execute(WorldEvent.midNight, []);
  expect([closed.length, record(304).myvalue, record(304).rowAt(1)!.hasNum, asked.map(([name]) => name)]).toEqual([
    1,
    0,
    0,
    ['toQueryActInfo', 'toQueryCommonActInfo'],
  ]);
});

test('what many servers share runs on its own days, whatever the own server says, until midnight', () => {
  Common.evtMgr.dispatch(ModuleEvent.kuafuActivityRankTime, '260228|260302|304');
  // Copied, because the entry is compared after further times have come in.
  const shared = { ...Logics.funnyActLogic.actTimeInfo[304] };
  // The server's own window is ignored for the shared 304 but holds for 305. The shared one runs
  // from 260228 to 260302 with both days included, which makes three days.
  times([304, now(), now() + 1000], [305, now(), now() + 1000]);
  expect([shared.endTime - shared.startTime, Logics.funnyActLogic.actTimeInfo[304], record(305).endTime]).toEqual([3 * DAY_MS, shared, now() + 1000]);
  Logics.funnyActLogic.execute(WorldEvent.midNight, []);
  times([304, now(), now() + 1000]);
  expect(record(304).endTime).toBe(now() + 1000);
});

test('an activity that is joined to another one has its rows and answers there', () => {
  times([307, now(), now() + DAY_MS], [308, now(), now() + DAY_MS]);
  // Joined through the setup's `operations`, 308 is no longer listed by itself but is still asked
  // for under its own number.
  expect([Logics.funnyActLogic.running(FUN).map(({ id }) => id), asked.map(([, , id]) => id)]).toEqual([[307], [307, 308]]);
  tell('3188|307|5|2');
  // Still addressed to 308 and read its own way, as counts: the 4 goes to its row 3, behind the
  // two rows of 307 in the common list.
  tell('3188|308|0 0 4');
  expect(record(307).rewards().map(({ id, hasNum }) => [id, hasNum])).toEqual([[30_701, 0], [30_702, 1], [30_801, 0], [30_802, 0], [30_803, 4]]);
  const room = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(false);
  // A claim names 308 and its own row 3, and must find that row within the record of 307 to know
  // how much room it needs.
  Logics.funnyActLogic.toGain(3188, 308, 3, FUN);
  expect(room.mock.calls).toEqual([[1, 'tell']]);
});

test('some are known by their number or their function, whatever the table says of their content', () => {
  // 302 is known by its number and 615 by its function; both have a content type in the table that
  // is not registered.
  times(...[302, 615].map((id): [number, number, number] => [id, now(), now() + DAY_MS]));
  for (const id of [302, 615]) {
    tell(`3188|${id}|0 1`);
    expect(record(id).rewards().map(({ hasNum }) => hasNum)).toEqual([0, 1]);
  }
});

test('an activity whose content nobody knows opens its function all the same, and its icon tells how long, if it ends', () => {
  const told = (lasts: number): string => {
    times([306, now(), now() + lasts]);
    // Called directly, so that the text can be read without waiting for the next tick of the
    // countdown. The pattern allows for the seconds that may have gone by.
    (Logics.funnyActLogic as unknown as { setTime(): void }).setTime();
    return icon.bottomtext;
  };
  expect(told(3_600_000)).toMatch(/^(01:00:00|00:59:5\d)$/);
  expect([icon.isShow, record(306)]).toEqual([true, undefined]);
  // Nobody counts the days of what goes on for good.
  expect(told(36_500 * DAY_MS)).toBe('');
});

test.each([
  { name: 'the second package of a day', action: 3093, values: [0, 1, 0, 2501], text: '112|1|0|2501' },
  { name: 'the first one', action: 3093, values: [0, 1, 0, 2500], text: '111|1|0|2500' },
  { name: 'activeness of the opening days', action: 2019, values: [0, 5, 6, 7, 8, 9], text: '400|9|7|8' },
  { name: 'a recharge while the second kind does not run', action: 3092, values: [0, 4, 1, 3], text: '101|4|1' },
])('a generic answer is read as a text: $name', ({ action, values, text }) => {
  const read = vi.spyOn(Logics.funnyActLogic, 'onQueryInfo');
  const [param1 = 0, param2 = 0, param3 = 0, param4 = 0, param5 = 0, param6 = 0] = values;
  Common.evtMgr.dispatch(ModuleEvent.actinfoaction, Object.assign(new ActionAnswer(), { action, param1, param2, param3, param4, param5, param6 }));
  expect(read.mock.calls.map(([line]) => line)).toContain(text);
});

test('what an answer tells behind the number of its activity is read whole, also where it equals that number', () => {
  times([304, now(), now() + DAY_MS]);
  const read = vi.spyOn(record(304), 'onServerInfo');
  const answer = { action: 3188, param1: 304, param2: 304 };
  for (const text of ['', '304|5']) Common.evtMgr.dispatch(ModuleEvent.actinfoaction, Object.assign(new ActionAnswer(), { ...answer, text }));
  // Without a text the fields are param2 to param6, with one they are its parts. The second 304 is
  // a value in both, so only the number that names the activity may be cut off.
  expect(read.mock.calls).toEqual([[['304', '0', '0', '0', '0'], 304], [['304', '5'], 304]]);
});

test.each([
  [mask(), '6', [0, 1, 1]],
  [counts(), '0 2 3', [0, 2, 3]],
  [pairs(), '0-0|0-2|0-3', [0, 2, 3]],
] as const)('answers tell of the rows one after the other, also where a number is left out', (word, text, taken) => {
  // The numbers of the rows have a gap at 30402, so the place in the list counts: mask 6, binary
  // 110, means the second and third rows, which are 30403 and 30404.
  const rows = [30_401, 30_403, 30_404].map((id) => ({ id, hasNum: 0 }));
  const told = { openTime: 0, endTime: 0, rewards: () => rows };
  readAnswer([word], told, text.split('|'));
  expect([rows.map(({ hasNum }) => hasNum), word.write(told).join('|')]).toEqual([taken, text]);
  // `one` names a single row by its place, then its count: the third row gets 9.
  readAnswer([one()], told, ['3', '9']);
  expect(rows[2].hasNum).toBe(9);
});

test('words read what the server writes by them', () => {
  times([304, now(), now() + DAY_MS]);
  const there = record(304);
  tell('304|5|6');
  const write = [counts(), one(), window()].map((word) => word.write(there));
  // Rows 2 and 3 are taken. A mask over rows 1 to 2 has row 2 at its second bit, which makes 2;
  // one that begins at row 3 has that row at its first bit, which makes 1.
  expect([mask('hasNum', 1, 2), mask('hasNum', 3)].flatMap((word) => word.write(there))).toEqual(['2', '1']);
  // 4 is the third bit counted from row 3, so row 5, and 1 is row 1. Each word clears only rows of
  // its own range, or the second would undo the first.
  readAnswer([mask('hasNum', 3), mask('hasNum', 1, 2)], there, ['4', '1']);
  expect(there.rewards().filter(({ hasNum }) => hasNum).map(({ index }) => index)).toEqual([1, 5]);
  expect(write[0][0].split(' ').slice(0, 4)).toEqual(['0', '1', '1', '0']);
  // Emptied first, so that what is found afterwards can only come from the reading.
  for (const row of there.rewards()) row.hasNum = 0;
  readAnswer([counts()], there, write[0]);
  readAnswer([one()], there, ['5', '3']);
  // Both days belong to the window, so the 1st to the 5th are five days.
  readAnswer([window()], there, ['240101', '240105']);
  expect([there.rowAt(2)!.hasNum, there.rowAt(5)!.hasNum, (there.endTime - there.openTime) / DAY_MS]).toEqual([1, 3, 5]);
  expect(Game.player).toBeDefined();
});

// 04:00 UTC is 11:00 at seven hours ahead: the first case ends at 16:00, the second 13 hours
// later, just at midnight.
test.each([
  ['within a day', 5 * 3_600_000],
  ['with a day', DAY_MS - ((start + 7 * 3_600_000) % DAY_MS)],
])('an event that ends %s still runs after its answer, which tells days alone', (_, lasts) => {
  for (const word of [window(), until()]) {
    const told = { openTime: start, endTime: start + lasts, zoneMinutes: Common.timMgr.serverTimeZone, rewards: () => [] };
    const fields = word.write(told);
    // One copy knows the exact end beforehand, the other knows none.
    const [known, unknown] = [{ ...told }, { ...told, endTime: 0 }];
    readAnswer([word], known, fields);
    readAnswer([word], unknown, fields);
    // The fields hold days without hours, so an end already known within that day must be kept.
    // Where none is known, the one read may be later but never earlier, or the event would close
    // too soon.
    expect(known).toEqual(told);
    expect(unknown.endTime).toBeGreaterThanOrEqual(told.endTime);
  }
});
