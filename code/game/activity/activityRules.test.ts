/*
 * Checks the calendar of one function's icon and the bar on one activity's rows. Both rules read
 * their values when called, so the tests swap the clock or the recharge and call the same function
 * again.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { ACTIVITYID } from './activityKinds';
import { functionRules, rulesOf } from './activityRules';
import type { CommonActivityMainData } from './CommonActivityMainData';

const DAY_MS = 86_400_000;

test('the holy beasts come to young servers on six days, to old ones three days in fifteen', () => {
  testGame();
  const { runs } = functionRules[GameFunNumber.SHENGSHOUXIANSHI]!;
  // 1 March 2025, by a server in that zone.
  const season = Date.UTC(2025, 2, 1) - 7 * 3_600_000;
  const on = (todayIndex: number, openServerDay: number, days: number): boolean => {
    // A server that opened in March 2025 is too late for the November window, which therefore
    // never decides here.
    const clock = { todayIndex, openServerDay, openServerTime: 2_503_010_000, serverTime: season + days * DAY_MS, serverTimeZone: 420 };
    Common.timMgr = clock as never;
    return runs!();
  };
  // Day 5 of the season is past its first three, so only the day index can say yes.
  expect([18, 19, 24, 25].map((day) => on(day, day, 5))).toEqual([false, true, true, false]);
  // 15.5 days leave 0.5 after division by 15, so the next three days have begun.
  expect([-1, 0.5, 2.5, 3.5, 14.5, 15.5].map((days) => on(40, 40, days))).toEqual([false, true, true, false, false, true]);
  expect([30, 31].map((day) => on(day, day, 0.5))).toEqual([false, true]);
});

test('the long recharge gifts open to who has recharged just enough', () => {
  testGame();
  const { bars } = rulesOf({ id: ACTIVITYID.LEIJICHONGZHI, content: {} } as CommonActivityMainData);
  const { vipCardLogic } = Logics;
  const refusals = [29_799, 29_800].map((recharge) => {
    vi.spyOn(vipCardLogic, 'recharge', 'get').mockReturnValue(recharge);
    return bars!({} as never);
  });
  expect(refusals).toEqual(['Cần nạp tổng cộng 298K Xu', undefined]);
});
