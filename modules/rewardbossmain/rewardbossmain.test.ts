/*
 * Runs the module without a server, on fake timers, to see its icon go by itself.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { DAY_MS } from '#game/utils/TimeUtils';
import { rewardBossMainModule as module } from './RewardBossMainModule';

afterEach(() => void vi.useRealTimers());

test('the icon of the boss rewards goes sixty days after the server has opened, to the minute', () => {
  const opened = Date.UTC(2026, 2, 1, 3);
  vi.useFakeTimers({ now: opened });
  testGame();
  // 3:00 UTC is 10:00 at 420 minutes ahead, the 1000 at the end of `openServerTime`. The clock
  // starts two seconds before the end.
  Object.assign(Common.timMgr, { serverTimeZone: 420, openServerTime: 2_603_011_000, serverTime: opened + 60 * DAY_MS - 2000 });
  const icon = Object.assign(module, { _notifyData: new NotifyData(1) })._notifyData;
  module['newDay']();
  const seen = [icon.isShow];
  // After one second one is left; two more pass the end.
  for (const ms of [1000, 2000]) {
    pass(ms);
    seen.push(icon.isShow);
  }
  expect(seen).toEqual([true, true, false]);
});
