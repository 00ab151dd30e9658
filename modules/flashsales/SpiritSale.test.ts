/*
 * Checks with fake timers that SpiritSale waits for the earliest of several discount ends and then
 * asks again.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { longDate, serverZoneMinutes } from '#sandbox/server/roleOf';
import { SpiritSale } from './SpiritSale';

vi.useFakeTimers();
afterAll(() => { vi.useRealTimers(); });

test('of several discounts each is asked for anew as it ends, not all with the last one', () => {
  testScreens();
  Common.timMgr.serverTimeZone = serverZoneMinutes;
  const sale = new SpiritSale();
  const asks = vi.spyOn(sale, 'ask').mockReturnValue();
  sale.start();
  // The earliest end, 10 minutes, comes neither with the first answer nor with the last.
  for (const [param2, minutes] of [[1, 30], [2, 10], [3, 20]]) {
    const param5 = longDate(Common.timMgr.serverTime + 60_000 * minutes);
    Common.evtMgr.dispatch(ModuleEvent.cutequeryinfo, { param2, param3: 0, param4: 0, param5, param6: 0 } as never);
  }
  pass(9 * 60_000, 1000);
  expect(asks).not.toHaveBeenCalled();
  // Eleven minutes in all: past the end at 10 and short of the one at 20, hence one call.
  pass(2 * 60_000, 1000);
  expect(asks).toHaveBeenCalledTimes(1);
});
