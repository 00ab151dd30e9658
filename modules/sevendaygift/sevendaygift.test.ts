/*
 * Plays the first week through, from day 2 to day 8, with a client and a server side running
 * together. The tests depend on their order: each one goes on from the day, the mails and the
 * taken gifts that the one before left. Where playing would take long, the server's saved lists
 * are changed directly, and a query then brings the change to the client. Checks are made on both
 * sides, since some requests are sent past the client's own tests.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { isTaskReached, RECHARGED_TODAY, taskRow, TASKS, turnRow, WeekRequest } from '#game/activity/firstWeek';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { heldAmount } from '#game/shop/costs';
import { WorldEvent } from '#game/WorldEvent';
import * as entrance from '#modules/timelimittarget/index';
import { module as targets } from '#modules/timelimittarget/TimeLimitTargeModule';
import { test } from '#tests/play/inOrder';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import * as script from './index';
import { module } from './SevenDayGiftModule';

let play: EventPlay;
/**
 * Before the first mail there may be no record, which counts as an empty list.
 */
const mails = (): string[] =>
  ((play.there.saved.features.email as { mails: { title: string }[] } | undefined)?.mails ?? []).map(({ title }) => title);
const gifts = (): string[] => mails().filter((title) => title.startsWith('Quà lớn'));
/**
 * These three share one place, so comparing the joined list with one number also proves that the
 * other two are hidden.
 */
const shown = (): number[] => [F.TIMELIMITTARGET, F.SEVENDAYGIFT2, F.PROMOTETARGET2].filter((fun) => play.iconOf(fun).isShow);
/**
 * Takes the place of the dialog opener, so openings are recorded and no window is built.
 */
const opened = vi.fn();

/** Midnight has come on both sides. */
async function beginDay(day: number): Promise<void> {
  play.cheat(`serverday ${day}`);
  // The server's day must have arrived before midnight is run, or the handlers would still count
  // with the old day.
  await play.until(() => Common.timMgr.openServerDay === day);
  Common.timMgr.serverTime = play.host.world.nowMs;
  Logics.execute(WorldEvent.midNight);
  // The logics run first, then the modules.
  Common.moduleMgr.execute(WorldEvent.midNight, []);
  await play.answered();
}

async function reachAll(): Promise<void> {
  // The cheat counts in hundredths of the client's number: 2000 arrives as 20, and 1999 as 19.99.
  for (const cheat of ['level 90', 'active 200', 'recharge 2000']) play.cheat(cheat);
  await play.until(() => Game.player.level === 90 && Logics.rechargeLogic.dailyRechargeRMB2 >= 20);
}

beforeAll(async () => {
  play = await startEvents();
  Common.dlgMgr.openByName = opened;
  play.cheat('level 10');
  // The function must be open before the modules are started below.
  await play.until(() => Logics.distributeLogic.isFunctionOpen(F.SEVENDAYGIFT));
  play.open(script);
  play.open(entrance);
  await play.answered();
});
afterAll(() => play.stop());

test('the target of day 2: reached, recharged for, taken once; then the tasks have the place of its icon', async () => {
  await beginDay(2);
  await play.until(() => shown().join() === String(F.TIMELIMITTARGET));
  targets.toAward(2);
  const { bottomtextcolor: open } = play.iconOf(F.TIMELIMITTARGET);
  play.cheat('level 90');
  await play.until(() => Game.player.level === 90);
  // The colour goes from red to green once the condition is met, although nothing is recharged
  // yet.
  await play.until(() => play.iconOf(F.TIMELIMITTARGET).bottomtextcolor !== open);
  expect([open, play.iconOf(F.TIMELIMITTARGET).bottomtextcolor]).toEqual(['#ff3d3d', '#01FF00']);
  play.cheat('recharge 1999');
  await play.until(() => Logics.rechargeLogic.dailyRechargeRMB2 === 19.99);
  // At 19.99 against 20 the target stays shut, and the refusal names the recharge as what is
  // lacking.
  expect([module.target_checkNormalCanAward(2), targets.refusal(2)]).toEqual([false, 'Cần Trợ Lực hôm nay 20K Xu']);
  // The server asks for it too.
  Game.commander.msgAction.timelimitTarget_award(2, 2);
  await play.answered();
  play.cheat('recharge 1');
  await play.until(() => module.target_checkNormalCanAward(2));
  // Day 1 is over, so the recharge made today does not help its target.
  expect(module.target_checkNormalCanAward(1)).toBe(false);
  targets.toAward(2);
  await play.until(() => module.target_checkNormalHasAward(2) && targets.hasAward(2));
  await play.until(() => shown().join() === String(F.SEVENDAYGIFT2));
  // Asking again after the gift was taken must bring only a notice, here 'Đã nhận'.
  Game.commander.msgAction.timelimitTarget_award(2, 2);
  await play.answered();
  expect(play.told).toEqual(['Chưa đạt điều kiện!', 'Đã nhận']);
});

test('after the sixth task the big prize of the day opens, and the competition has the place', async () => {
  play.cheat('active 300');
  await play.until(() => module.task_checkNormalCanAward(2, 6));
  // Three of the six tasks are taken, hence 3/6 and no big prize yet.
  for (const index of [1, 2, 6]) module.task_award(2, index);
  await play.until(() => play.iconOf(F.SEVENDAYGIFT2).bottomtext === '3/6');
  expect([play.iconOf(F.SEVENDAYGIFT2).bottomtextcolor, module.task_checkBigPrizeCanAward(2), module.task_checkNormalCanAward(3, 1)]).toEqual([
    '#ff3d3d',
    false,
    false,
  ]);
  // What the other three ask for takes long: here they are had.
  const { tasks } = play.there.saved.features.sevendaygift as { tasks: number[] };
  // The server saves a task as day * 100 + index, so this adds 203, 204 and 205.
  tasks.push(...[3, 4, 5].map((index) => 200 + index));
  // The client knows nothing of a change in the saved list until it asks.
  Game.commander.msgAction.sevenDayGift_queryTask();
  await play.until(() => play.iconOf(F.SEVENDAYGIFT2).bottomtext === '6/6');
  module.task_awardBigPrize(2);
  await play.until(() => module.task_checkBigPrizeHasAward(2));
  await play.until(() => shown().join() === String(F.PROMOTETARGET2));
});

test('on day 3 yesterday\'s target is lost, its tasks are not', async () => {
  const { tasks } = play.there.saved.features.sevendaygift as { tasks: number[] };
  // Task 1 of day 2 becomes untaken again. It was taken in the test before; if it were not in the
  // list, indexOf would give -1 and the last entry would go instead.
  tasks.splice(tasks.indexOf(201), 1);
  await beginDay(3);
  await play.until(() => module.task_checkNormalCanAward(2, 1));
  await reachAll();
  await play.until(() => targets.checkCondition(3) || !Logics.commonLogic.isCompeletVL(0));
  // Yesterday's target is gone although all is reached, and day 4 has not begun.
  expect([module.target_checkNormalCanAward(2), module.task_checkNormalCanAward(4, 1)]).toEqual([false, false]);
  // Beside another condition a recharge counts on the day of its task alone.
  expect([taskRow(1, 6)?.conditionid.includes('|'), module.task_checkNormalCanAward(3, 6)]).toEqual([true, true]);
});

test('the big prize of the first three days asks for all three targets, and is there once', async () => {
  const week = play.there.saved.features.sevendaygift as { targets: number[]; turns: number[] };
  const prize = rewardsOf(turnRow(1)!.items);
  const held = (): number[] => prize.map(({ item }) => heldAmount(item));
  // The number of notices so far is kept, so that only those of this test are compared at the end.
  const [before, told] = [held(), play.told.length];
  const claim = (): Promise<unknown> => {
    // Sent directly, past the client's checks, so that the refusal comes from the server.
    Game.commander.msgAction.sendNumbers(WeekRequest.turn, [1]);
    return play.answered();
  };
  // The list is refilled in place, because the server goes on using this same array.
  week.targets.splice(0, Infinity, 1, 2);
  Game.commander.msgAction.sevenDayGift_queryTarget();
  await claim();
  // With two targets of three nothing may be added to what the player holds.
  expect([module.target_checkBigPrizeCanAward(), held()]).toEqual([false, before]);
  week.targets.push(3);
  Game.commander.msgAction.sevenDayGift_queryTarget();
  await play.until(() => module.target_checkBigPrizeCanAward());
  module.target_awardBigPrize();
  await play.until(() => module.target_checkBigPrizeHasAward(1));
  await claim();
  // Two claims were sent after the third target, yet each amount has grown by one prize only.
  expect([module.target_checkBigPrizeCanAward(), held()]).toEqual([false, prize.map(({ num }, i) => before[i] + num)]);
  expect(play.told.slice(told)).toEqual(['Chưa đáp ứng điều kiện!', 'Đã nhận']);
  // The turn is made untaken again, so that the next test can leave its prize lying.
  week.turns.length = 0;
});

test('the big prize for three targets, left on day 3, comes by mail, and a day without a target asks for none', async () => {
  const week = play.there.saved.features.sevendaygift as { targets: number[]; turns: number[] };
  week.targets.splice(0, Infinity, 1, 2, 3);
  Game.commander.msgAction.sevenDayGift_queryTarget();
  await play.until(() => module.target_checkBigPrizeCanAward());
  // Day 4 belongs to the second turn: the first prize goes out by mail and is marked, and the new
  // turn is not yet complete.
  await beginDay(4);
  expect([gifts(), week.turns, module.target_checkBigPrizeCanAward()]).toEqual([['Quà lớn mục tiêu'], [1], false]);
});

test('the target of a day, reached and not taken, comes by mail and counts for the big prize', async () => {
  const week = play.there.saved.features.sevendaygift as { targets: number[]; reached: number[] };
  await beginDay(6);
  await reachAll();
  // The server must have noted the target as reached, since it is the server that sends the mail
  // at midnight.
  await play.until(() => module.target_checkNormalCanAward(6) && week.reached.includes(6));
  // Day 6 is left out on purpose: only the mailed target can complete the turn.
  week.targets.push(4, 5, 7);
  await beginDay(7);
  expect([mails().filter((title) => title.startsWith('Quà mục tiêu')), module.target_checkNormalHasAward(6), module.target_checkBigPrizeCanAward()]).toEqual([
    ['Quà mục tiêu ngày 6'], true, true,
  ]);
  // Without targets the second turn is incomplete, so its big prize cannot add a mail on day 8.
  week.targets.length = 0;
});

test('big prizes for tasks, left in the week, come by mail; then its window is closed', async () => {
  const week = play.there.saved.features.sevendaygift as { tasks: number[]; prizes: number[] };
  // These are 101 to 106, all tasks of day 1, whose big prize nobody has taken.
  week.tasks.push(...TASKS.map((index) => 100 + index));
  await beginDay(8);
  // The prize of day 2 was taken by hand and that of day 1 came by mail. With the earlier mail for
  // the targets that makes two.
  expect([week.prizes.toSorted(), gifts().length]).toEqual([[1, 2], 2]);
  // Its icon and the shared place are empty; a link leads to the target's own window, for that day alone.
  await play.until(() => !shown().length && !play.iconOf(F.SEVENDAYGIFT).isShow);
  // Earlier openings are forgotten, so the next check sees only the two links that must open
  // nothing.
  opened.mockClear();
  DialogUtils.openDialogBySystmeId(F.SEVENDAYGIFT);
  DialogUtils.openDialogBySystmeId(F.TIMELIMITTARGET, 9);
  expect(opened).not.toHaveBeenCalled();
  DialogUtils.openDialogBySystmeId(F.TIMELIMITTARGET);
  expect(opened.mock.lastCall?.[1]).toBe('TimeLimitTargetDialog');
});

test('a recharge that is the whole task counts on any day, beside others on the task\'s own', () => {
  const recharged = conditionRows.rows().find(({ type }) => type === RECHARGED_TODAY)!.id;
  // Only the recharge counts as met; condition 1 never does.
  const isMet = (condition: number): boolean => condition === recharged;
  // The pairs are today and another day, first for the recharge alone, then beside condition 1.
  // Only the last one, beside another condition on another day, fails.
  expect([`${recharged}`, `${recharged}|1`].flatMap((conditions) => [true, false].map((isToday) => isTaskReached(conditions, isToday, isMet)))).toEqual([
    true, true, true, false,
  ]);
});
