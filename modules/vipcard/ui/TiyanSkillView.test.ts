/*
 * Checks what follows when something interrupts the trial view: whether `showTrialView` is called
 * again to bring it back. Each case shows the view under a fake clock, lets `ms` pass, sends the
 * interruption while the player is held, and then lets him go.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { hasFallen } from '#game/fight/DeathLogic';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { TiyanSkillView } from './TiyanSkillView';

afterEach(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

// `told` holds the arguments of each expected call: [] comes from ending the view, [true] from
// bringing it back. Reading takes 5000 ms, so 1500 is too early and 9000 is enough. A return also
// needs more than ten minutes left, which 25 gives and 5 does not.
test.each([
  { name: 'a talk that comes before anybody can have read it brings it back afterwards', by: ModuleEvent.opendlg, ms: 1500, told: [[], [true]] },
  { name: 'a talk that comes later ends it', by: ModuleEvent.opendlg, ms: 9000, told: [[]] },
  { name: 'nobody hears again of a trial that is nearly over', by: ModuleEvent.opendlg, ms: 1500, minutes: 5, told: [[]] },
  { name: 'it covers no way back to life', by: hasFallen, ms: 1500, told: [[], [true]] },
  { name: 'nobody fights a boss behind it', by: ModuleEvent.flag_boss, ms: 1500, told: [[], [true]] },
  { name: 'the next map ends it', by: undefined, ms: 9000, told: [[]] },
])('what a trial lends: $name', ({ by, ms, minutes = 25, told }) => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens({});
  vi.spyOn(Logics.vipCardLogic, 'endTime', 'get').mockReturnValue(Common.timMgr.serverTime + minutes * 60_000);
  // Held at first, so that the return has to wait for a calm moment.
  const busy = vi.spyOn(Logics.driverLogic, 'isHeld').mockReturnValue(true);
  vi.spyOn(Logics.autoFightLogic, 'autoFighting', 'get').mockReturnValue(false);
  const show = vi.spyOn(Logics.vipCardLogic, 'showTrialView').mockReset().mockReturnValue();
  const view = stage.addChild(new TiyanSkillView());
  // The view is made by hand here, so the logic is told which one is shown.
  Object.assign(Logics.vipCardLogic, { trialNotice: { shown: view } });
  pass(ms);
  if (by) Common.evtMgr.dispatch(by as typeof hasFallen);
  else Logics.execute(WorldEvent.preChangeMap, 1, 1, 1, 1, 1, 1);
  pass(5000);
  // Five seconds on he is still held: only the call that ended the view has come.
  expect(show.mock.calls).toEqual([[]]);
  busy.mockReturnValue(false);
  pass(5000);
  expect(show.mock.calls).toEqual(told);
});
