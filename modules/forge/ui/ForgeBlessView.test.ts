/*
 * Checks how many raises the two strengthening buttons of the view ask for. The raise call is
 * mocked, so the test plays the answering side itself: it changes the slot, dispatches the event
 * and moves the faked clock on.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { wear } from '#game/data/testGame';
import { ItemEvents } from '#game/items/ItemEvents';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { hostTables } from '../../../layouts/page/tipSamples';
import { bless } from '../forging';
import { ForgeBlessView } from './ForgeBlessView';

beforeAll(() => {
  // Date and performance are faked along with the timeouts, so waits measured by either follow the
  // test's clock.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens(hostTables());
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('quick forging ends with the group of ten that is begun, and spends no more', () => {
  wear(gearType(P.ITEMPOSITION_WEAPON, 1));
  let level = 16;
  Logics.partLogic.setSlot(P.ITEMPOSITION_WEAPON, { param1: level });
  const raise = vi.spyOn(bless, 'raise').mockReturnValue(true);
  const view = new ForgeBlessView();
  stage.addChild(view);
  pass(100);
  view.__btnAuto.event('click');
  // Nine answers come, more than the run may use, so a run that failed to stop would show up as
  // extra raises. The slot is changed before the event, because listeners read the level from it.
  for (let answers = 0; answers < 9; answers++) {
    Logics.partLogic.setSlot(P.ITEMPOSITION_WEAPON, { param1: ++level });
    Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, bless.step, P.ITEMPOSITION_WEAPON);
    pass(1000);
  }
  expect(raise).toHaveBeenCalledTimes(3);
  // One press on the other button pays once, whatever else is raised.
  raise.mockClear();
  view.__btnStartOnce.event('click');
  for (let answers = 0; answers < 3; answers++) Common.evtMgr.dispatch(ItemEvents.SLOT_RAISED, bless.step, P.ITEMPOSITION_WEAPON);
  expect(raise).toHaveBeenCalledTimes(1);
});
