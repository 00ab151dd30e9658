/*
 * Plays the competition through a running client and sandbox server, and checks what tabs,
 * rankings, goals, shop and gifts then show. One play is started for the whole file. Most tests
 * move it to a day with `beginDay`, act by cheats, purchases or hand-made server messages, and
 * wait with `play.until` before they compare. Others build an activity record straight from table
 * rows and need no server. Because the play and the global singletons are shared, a test that
 * spies on them or changes them puts them back.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { TargetContent } from '#game/activity/targets';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { placed } from '#game/rank/tiers';
import type { Ranking } from '#game/rank/RankList';
import type { Shop } from '#game/ui/shop/GoodsView';
import { WorldEvent } from '#game/WorldEvent';
import { ranked } from '../../sandbox/features/rank';
import { standingsOf } from '../../sandbox/server/races';
import { beforeEach, test } from '#tests/play/inOrder';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { StrikeContent } from '#modules/bwstrike/contents';
import { PromoteTargetConst as C } from './contents';
import * as script from './index';
import { closesAt, days } from './days';
import { type ActTab, promoteTargetModule as module } from './PromoteTargetModule';

countsBy();

/**
 * `KNB` is the item id under which the bag counts and takes this money.
 */
const [KNB, HOUR_MS] = [5, 3_600_000];
let play: EventPlay;
/**
 * What the replaced `openByName` was given as data, one entry for each window that would have
 * opened.
 */
let opened: unknown[];

const isThere = ({ when }: ActTab): boolean => when!();
/**
 * A tab with pages becomes a list: its own activity first, then those of its visible pages. So
 * `[202, 202, 204]` is one tab, led by 202, with the two pages 202 and 204.
 */
const tabs = (): unknown[] => module.tabs().filter(isThere).map(({ act, pages }) => (pages ? [act, ...pages.filter(isThere).map((page) => page.act)] : act));
const rankingOf = (act: number): Ranking => activity(act).page.data as Ranking;
const hasCome = (act: number): Promise<void> => play.until(() => activity(act) && Logics.funnyActLogic.isRunning(activity(act)));

/**
 * Order matters here. The client must know the new day before midnight is announced to the logics
 * and the module by hand, and the day's ranking must be running before a test reads it. `days`
 * starts at index 0, so day 2 is `days[1]`, and only days 1 to 13 can be begun.
 */
async function beginDay(day: number): Promise<void> {
  play.cheat(`serverday ${day}`);
  await play.until(() => Common.timMgr.openServerDay === day);
  Logics.execute(WorldEvent.midNight);
  module.execute(WorldEvent.midNight, []);
  await play.answered();
  await hasCome(days[day - 1].ranking);
}

// Windows are only recorded, not opened. The recorder looks up `opened` when it is called, so it
// goes on working after `beforeEach` has put a new array there.
beforeAll(async () => {
  play = await startEvents(100);
  play.open(script);
  Common.dlgMgr.openByName = ((_module: string, _name: string, data: unknown) => void opened.push(data)) as never;
});
// `told` belongs to the play and is emptied in place, while `opened` is this file's own and can be
// replaced.
beforeEach(() => {
  opened = [];
  play.told.length = 0;
});
afterAll(() => play.stop());

test('today comes first and the final ranking last; recharging opens shop and gear at once', async () => {
  await beginDay(2);
  // Shop 203 and gear 452 are absent from the tab of 202 until enough was recharged; the gifts 204
  // do not wait for that.
  expect(tabs()).toEqual([200, 201, [202, 202, 204], [102, 102], 536, 254, 255]);
  activity(203).rewards()[0].ask();
  await play.until(() => play.told.length);
  // The cheat's 2000 arrives as 20 in `dailyRechargeRMB2`, which is exactly `rechargeLimit`; the
  // limit itself is enough.
  play.cheat('recharge 2000');
  await play.until(() => Logics.rechargeLogic.dailyRechargeRMB2 === 20);
  // Pages follow the key order of each entry in `days`: day 2 names the shop before the gear, day
  // 1 the gear before the shop.
  expect([play.told, tabs()]).toEqual([['Cần nạp 20K Xu hôm nay'], [200, 201, [202, 202, 203, 452, 204], [102, 102, 451, 103], 536, 254, 255]]);
  await play.until(() => activity(201).canGainCount === 2 && activity(254).myvalue === 20);
});

test('growing brings a goal, lights its hint, and points at the next big prize', async () => {
  await beginDay(2);
  const growth = activity(202);
  const { commonLogic, dotLogic } = Logics;
  await play.until(() => commonLogic.promoteFightActId === 202);
  growth.rewards()[2].ask();
  await play.until(() => play.told.length);
  expect([play.told, growth.canGainCount]).toEqual([['Chưa đạt điều kiện nhận'], 0]);
  play.cheat('level 60');
  await play.until(() => growth.canGainCount === 1 && dotLogic.waits(F.PROMOTETARGETGROWTH) && dotLogic.waits(F.PROMOTETARGET));
  // Only the row that `nextPrize` returns gets the words with "kế tiếp", so one target is
  // expected, not a list of all big prizes.
  expect([
    growth
      .lines()
      .filter(({ words }) => words.includes('kế tiếp'))
      .map(({ target }) => target),
    commonLogic.promoteConditionId,
  ]).toEqual([[200_000], Number(growth.rewards()[2].openvalue)]);
  growth.rewards()[0].claim();
  await play.until(() => growth.rewards()[0].checkHasGain());
});

// A place is given only to a score that reaches what its row asks for, so the first places can
// stay empty.
test('the strongest stands fourth, because nobody has what the first places ask for: on the page as in the mail', async () => {
  await beginDay(2);
  // Places are given once a player has earned one.
  play.cheat('level 60');
  const { world } = play.host;
  const { type, tiers, asks } = rankingOf(200);
  const all = ranked(world, type);
  // The result is indexed by place, so index 4 is the fourth place. The score goes into `dwData1`
  // because the tiers read `u64Info1` for the rebirth list alone.
  const onPage = placed(all.map(({ who, score }) => ({ who, dwData1: score })), tiers as never) as ({ who: object } | undefined)[];
  world.skip(5000);
  // The space at the end of the words comes from the condition's own text: theme 2 has no entry in
  // `withNumber`, so nothing is added to it.
  expect([onPage.findIndex(Boolean), standingsOf(all[0].who)[200].place, asks!(1)]).toEqual([4, 4, { words: 'Lực Chiến đạt 8.000.000 ', isMet: false }]);
  // Empty places are skipped. An empty list would pass `every`, but the expectation above has
  // already shown that somebody is placed.
  expect(onPage.flatMap((one, place) => (one ? [standingsOf(one.who as never)[200].place - place] : [])).every((difference) => difference === 0)).toBe(true);
});

test('a ranking closes two hours before midnight; its prize comes once and whole, and nobody takes it himself', async () => {
  await beginDay(1);
  const { world } = play.host;
  const letters = () => play.there.memory('email', () => ({ mails: [] as Record<string, unknown>[] })).mails.filter(({ title }) => title === 'Xếp Hạng');
  const mails = (): number => letters().length;
  play.cheat('level 200');
  world.skip(5000);
  await play.until(() => play.iconOf(F.PROMOTETARGET).bottomtext === 'Hạng 1');
  activity(100).rewards()[0].ask();
  await play.until(() => play.told.length);
  const before = mails();
  // The steps fall on both sides of the closing hour: 21.9 hours are just before it, 22.1 just
  // after, and 27.1 are past midnight, where a second letter would show up.
  world.skip(21.9 * HOUR_MS);
  const early = mails();
  world.skip(0.2 * HOUR_MS);
  const closed = mails();
  world.skip(5 * HOUR_MS);
  expect([early - before, closed - before, mails() - before]).toEqual([0, 1, 1]);
  const letter = letters().at(-1)!;
  const shown = activity(100).rewards()[0].getItems();
  // The first item of a letter has fields without a number, the second starts at 2: `itemID`,
  // `itemCount`, then `itemID2`, `itemCount2`.
  expect(shown.map((_, i) => ['itemID', 'itemCount'].map((name) => letter[name + (i ? i + 1 : '')]))).toEqual(shown.map(({ item, num }) => [item, num]));
});

test('on the last day the icon tells the place in the final ranking, which began with the first', async () => {
  await beginDay(13);
  // A state message for theme 13, dispatched without the server: score 900, place 7. The zeros are
  // the recharge, what was taken, and the last value.
  Common.evtMgr.dispatch(ModuleEvent.promotemsgstring, '1|13|900|0|0|0|7|0');
  await play.until(() => play.iconOf(F.PROMOTETARGET).bottomtext === 'Hạng 7');
});

test('three gifts bring the fourth; the third four waits for the first two', async () => {
  await beginDay(2);
  const gifts = activity(204);
  play.cheat('recharge 5000');
  // Six can be had: gifts 1 to 3 and 5 to 7. Gifts 4 and 8 wait for the three before them, and the
  // third four is still shut.
  await play.until(() => Logics.rechargeLogic.dailyRechargeRMB2 === 50 && gifts.canGainCount === 6);
  // Gift 4 is the last of its four, as 4 % 4 is 0, and lacks the other three. Gift 9 lies in layer
  // 2, as (9 - 1) / 4 is 2, which needs gifts 1 to 8.
  for (const index of [4, 9]) gifts.rowAt(index)!.ask();
  await play.until(() => play.told.length === 2);
  expect(play.told).toEqual(['Mua đủ ba gói trước để nhận miễn phí', 'Mua hết hai bộ đầu để mở']);
  const { bag } = play.there;
  const knb = bag.count(KNB);
  for (const index of [1, 2, 3]) gifts.rowAt(index)!.ask();
  await play.until(() => gifts.rowAt(4)!.checkCanGain());
  gifts.rowAt(4)!.claim();
  await play.until(() => gifts.rowAt(4)!.checkHasGain());
  // Counted after the fourth was claimed, so 65 is the price of the first three and the fourth
  // added nothing.
  expect(knb - bag.count(KNB)).toBe(65);
  for (const index of [5, 6, 7, 8]) gifts.rowAt(index)!.ask();
  await play.until(() => gifts.rowAt(9)!.checkCanGain());
});

test('what was taken is asked for: the state of a theme, or what was bought', async () => {
  await beginDay(2);
  const asked = vi.spyOn(Game.commander.msgAction, 'toPromoteTarget');
  for (const act of [201, 202, 203, 204]) activity(act).rewards()[0].ask();
  // Each call names the theme, then `Told.state` or `Told.bought`, and for purchases the family: 2
  // for the shop, 1 for the gifts. The spy lets calls through, hence the wait for answers below.
  expect(asked.mock.calls).toEqual([[2, 1], [2, 1], [2, 4, 2], [2, 4, 1]]);
  asked.mockRestore();
  await play.answered();
});

test('the goals of a day ask for all of it; without them its ranking and recharge ask themselves', async () => {
  await beginDay(2);
  const asked = vi.spyOn(Game.commander.msgAction, 'toPromoteTarget');
  // Clearing the spy first makes each result the number of calls of that run alone.
  const ask = (): number => {
    asked.mockClear();
    for (const act of [200, 201]) activity(act).queryInfo();
    return asked.mock.calls.length;
  };
  const { actTimeInfo } = Logics.funnyActLogic;
  const { 202: window } = actTimeInfo;
  const before = ask();
  // A window long past makes growth 202 count as not running, so `asksWithoutGoals` no longer
  // leaves the asking to it. The entry is put back because the play is shared.
  actTimeInfo[202] = { startTime: 0, endTime: 1 };
  expect([before, ask()]).toEqual([0, 2]);
  actTimeInfo[202] = window;
  asked.mockRestore();
});

test('the shop asks for one price, and has more on its second day', async () => {
  await beginDay(2);
  play.cheat('recharge 2000');
  const goods = () => (activity(203).page.data as Shop).goods();
  await play.until(() => activity(203).canGainCount === 1);
  const { bag } = play.there;
  const knb = bag.count(KNB);
  const count = goods().length;
  goods()[0].send(1);
  // The first gift costs 1 KNB and is the only one that calls the player, so buying it brings the
  // count from 1 to 0.
  await play.until(() => bag.count(KNB) === knb - 1 && activity(203).canGainCount === 0);
  // Row 7 is for later: it is not among the goods on the first day, but can still be reached by
  // its number and then refuses. It is shown once the server's day is greater than the shop's
  // first, so on day 3.
  activity(203).rowAt(7)!.ask();
  await play.until(() => play.told.length);
  expect(play.told).toEqual(['Ngày mai mới bán']);
  await beginDay(3);
  expect([count, goods().length]).toEqual([6, 7]);
});

test('each ranking of what was spent has a score of its own', async () => {
  await beginDay(4);
  play.there.bag.take(KNB, 700);
  await play.until(() => Logics.commonLogic.bwTurnTimes === 700);
  // An answer for activity 530 alone: place 3, score 900.
  Logics.funnyActLogic.onQueryInfo('3188|530|3|900');
  const before = rankingOf(530).mine!();
  await beginDay(5);
  await hasCome(531);
  play.there.bag.take(KNB, 30);
  await play.until(() => activity(531).myvalue === 30);
  // What was spent yesterday counts no more.
  expect([Logics.commonLogic.bwTurnTimes, Logics.commonLogic.krTurnTimes]).toEqual([0, 30]);
  // The second place depends on the other players, so any number will do; the score must be the 30
  // spent on this day.
  expect([before, rankingOf(531).mine!()]).toEqual([{ place: 3, score: 900 }, { place: expect.any(Number), score: 30 }]);
});

test.each([531, 254])('activity %i runs beside the days: its score is its own, whatever theme its row names', async (act) => {
  await beginDay(5);
  await hasCome(act);
  const { coupon, myvalue } = activity(act);
  // With the row naming theme 5, the message below would match it if `themeOf` did not return
  // undefined for these activities.
  activity(act).coupon = '5';
  Common.evtMgr.dispatch(ModuleEvent.promotemsgstring, '1|5|9000|8000|0|0|7|0');
  // One message, read differently: ranking 215 takes the score 9000, recharge 216 the 8000, and
  // the activity beside the days keeps its value.
  expect([activity(215).myvalue, activity(216).myvalue, activity(act).myvalue]).toEqual([9000, 8000, myvalue]);
  activity(act).coupon = coupon;
});

test.each([
  ['a day and a tab within it', [202, 204], [[202, 204]]],
  ['an activity that does not run', [207, 209], []],
])('opened with %s', async (_name, asked, expected) => {
  await beginDay(2);
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => {});
  DialogUtils.openDialogBySystmeId(F.PROMOTETARGET, asked, false);
  // Either the window gets the asked activities as its data and no tip appears, or nothing opens
  // and exactly one tip does.
  expect([opened, tips.mock.calls.length]).toEqual([expected, expected.length ? 0 : 1]);
  tips.mockRestore();
});

test('who comes back finds his score, and what he has taken', async () => {
  await beginDay(1);
  const growth = activity(102);
  const state = (): unknown[] => [growth.myvalue, growth.rewards().map(({ hasNum }) => hasNum)];
  await play.until(() => growth.canGainCount === 5);
  growth.rewards()[1].claim();
  await play.until(() => growth.rewards()[1].checkHasGain());
  const before = state();
  await play.reconnect();
  // The wait is the check itself. Strings are compared because `state` builds new arrays on each
  // call, which would never be identical.
  await play.until(() => String(state()) === String(before));
});

test('on the evening of its opening a server has an hour more', () => {
  const midnight = Date.UTC(2026, 0, 2);
  // Four hours still count as late because the comparison includes its limit: openings 3.5 and 4
  // hours before midnight close at 23:00, one 4.1 hours before at 22:00.
  expect([3.5, 4, 4.1].map((hours) => (midnight - closesAt(midnight, midnight - hours * HOUR_MS)) / HOUR_MS)).toEqual([1, 1, 2]);
});

test('the server is asked to count the gear of a day that compares it, and scores read as what they count', async () => {
  const asked = vi.spyOn(Game.commander.msgAction, 'toQueryTodayEquipNum');
  const scores: unknown[] = [];
  for (const [day, score] of [[3, 15], [7, 1234], [8, 1234], [10, 1234], [11, 1234]] as const) {
    await beginDay(day);
    scores.push((rankingOf(days[day - 1].ranking).desc as (score: number) => string)(score));
  }
  // The set leaves out how often was asked; 162 and 164 are the lists of days 8 and 10. A rebirth
  // score of 1234 splits into 123 rebirths and 4 stars by its last digit.
  expect([[...new Set(asked.mock.calls.flat())], scores]).toEqual([[0, 162, 164], ['Hóa Thần tầng 3', '123 chuyển 4 sao', '1.234 món', '1.234 món', '1.234']]);
});

test.each([C.viewType2, C.viewType3, C.viewType5, C.viewType6, StrikeContent.cards, TargetContent.stage, TargetContent.power])(
  'what names no limit is there once: content %i',
  (contenttype) => {
    const record = new CommonActivityMainData(999);
    record.fromConfig({ id: 99_900, fun: F.PROMOTETARGET, contenttype } as never);
    // The id ending in 00 describes the activity itself, this one a row of it. Number 4 matters
    // for `viewType5`, where each fourth gift has the limit 1 and the others take theirs from
    // `times`.
    record.fromConfig({ id: 99_904, fun: F.PROMOTETARGET, items: '7*1' } as never);
    const [row] = record.rewards();
    expect(row.checkHasGain()).toBe(false);
    row.hasNum = 1;
    expect(row.checkHasGain()).toBe(true);
  },
);

test('a card of the first days asks for one free cell, whatever it brings and whatever content its table names', () => {
  const record = new CommonActivityMainData(296);
  record.fromConfig({ id: 29_600, fun: F.BWSTRIKE, actionid: 3188 } as never);
  record.fromConfig({ id: 29_602, fun: F.BWSTRIKE, items: '980000715*1,980000761*1' } as never);
  // The bag has room for one cell only, so the claim would fail if it asked for a cell for each of
  // the two items.
  const room = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockImplementation((count = 1) => count <= 1);
  const asked = vi.spyOn(Game.commander.msgAction, 'toGain').mockReturnValue();
  const met = vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockReturnValueOnce(true).mockReturnValueOnce(true);
  record.rewards()[0].claim();
  expect(asked.mock.calls).toEqual([[3188, 296, 2, 2, 1]]);
  for (const spy of [room, asked, met]) spy.mockRestore();
});

test('a goal is there once the condition that its row names is complete', () => {
  const record = new CommonActivityMainData(999);
  record.fromConfig({ id: 99_900, fun: F.PROMOTETARGET, contenttype: C.viewType3 } as never);
  // A row without a condition is visible; one whose condition is not met, here 999_999, is hidden.
  for (const [index, viewtype] of [undefined, 999_999].entries()) record.fromConfig({ id: 99_901 + index, fun: F.PROMOTETARGET, viewtype } as never);
  expect(record.rewards().map((row) => row.checkCanView())).toEqual([true, false]);
});

test('its window opens from the first day to the thirteenth', () => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  const hasOpened = [0, 1, 13, 14].map((day) => {
    opened.length = 0;
    today.mockReturnValue(day);
    // Bracket access reaches a member that TypeScript would otherwise keep from the test.
    module['open'](undefined, false);
    return opened.length > 0;
  });
  today.mockRestore();
  expect(hasOpened).toEqual([false, true, true, false]);
});

test('a ranking says until when it counts, and what each of its places asks for', async () => {
  await beginDay(4);
  const told = [210, 530].map((act) => {
    const { asks, counts, most = 0, prizes, way } = rankingOf(act);
    // The place after the last has no row, so it asks for nothing and brings no prizes.
    return [counts, way?.label, most, ...[1, most, most + 1].map((place) => [asks!(place)?.words, prizes!(place).length])];
  });
  expect(told).toEqual([
    ['Trừ Yêu', undefined, 20, ['Số yêu thú đã hạ đạt 1.500 ', 3], ['Số yêu thú đã hạ đạt 20 ', 2], [undefined, 0]],
    ['KNB đã tiêu', 'Tăng hạng', 10, ['Hôm nay tiêu 2.000 KNB ', 3], ['Hôm nay tiêu 100 KNB ', 2], [undefined, 0]],
  ]);
  const closes = activity(210).endTime - 2 * HOUR_MS;
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  // Seconds are rounded up: one millisecond before closing still reads as 1 second, and the closed
  // text appears exactly at the closing time.
  const texts = [closes - 61_000, closes - 1, closes].map((at) => {
    now.mockReturnValue(at);
    return rankingOf(210).time!();
  });
  now.mockRestore();
  expect(texts).toEqual(['Chốt hạng sau 1 phút 1 giây', 'Chốt hạng sau 1 giây', 'Đã chốt hạng, quà gửi qua thư']);
});

test('what the goals of a day compare is known to whoever asks for it as a condition', async () => {
  await beginDay(6);
  await hasCome(222);
  const { commonLogic } = Logics;
  Common.evtMgr.dispatch(ModuleEvent.promotemsgstring, '1|6|900|30|0|0|7|41');
  // The values in turn: the score as condition value of theme 6, the last field 41 as cultivation,
  // 30 recharged for 221, and score and place for ranking 220.
  expect([commonLogic.competitionScores[6], commonLogic.zsXiuWeiByAct, activity(221).myvalue, activity(220).myvalue, rankingOf(220).mine!()]).toEqual([
    900, 41, 30, 900, { place: 7, score: 900 },
  ]);
  await beginDay(2);
  Logics.funnyActLogic.onQueryInfo('3188|452|5|0');
  // Gear activities are numbered from 451, so 452 fills entry 2.
  expect(commonLogic.equipSynTimes[2]).toBe(5);
});

test('a gift of the shop may ask for a second card; what names a recharge asks for nothing besides', () => {
  const record = new CommonActivityMainData(999);
  record.fromConfig({ id: 99_900, fun: F.PROMOTETARGET, contenttype: C.viewType4 } as never);
  for (const [i, giftcondition] of ['1', '5'].entries())
    record.fromConfig({ id: 99_901 + i, fun: F.PROMOTETARGET, items: '7*1', openvalue2: '10', giftcondition, giftcondition2: '4' } as never);
  const [both, recharged] = record.rewards();
  const today = vi.spyOn(Logics.rechargeLogic, 'dailyRechargeRMB2', 'get');
  const has = vi.spyOn(Logics.vipCardLogic, 'hasCard');
  const refusals = (amount: number, ...cards: number[]): unknown[] => {
    today.mockReturnValue(amount);
    has.mockImplementation((card) => cards.includes(card));
    return [both, recharged].map((row) => row.offer().refusal);
  };
  // The recharge is checked before the second card, so 19 is refused even with both cards. At 20
  // the first gift still wants card 3, while the one with `giftcondition` 5 ignores its second
  // condition.
  expect([refusals(19, 1, 3), refusals(20, 1), refusals(20, 1, 3)]).toEqual([
    ['Cần nạp 20K Xu hôm nay', 'Cần nạp 20K Xu hôm nay'],
    ['Cần Thẻ Chí Tôn', undefined],
    [undefined, undefined],
  ]);
  today.mockRestore();
  has.mockRestore();
});
