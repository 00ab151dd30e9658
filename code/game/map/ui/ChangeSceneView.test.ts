/*
 * Checks `ChangeSceneView` on fake timers: that the cover opens within bounds whether the map
 * comes soon, late or not at all, and that it stays hidden while a modal dialog is open, with the
 * guide sprite shown in its stead.
 */
import { expect, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { ChangeSceneView } from './ChangeSceneView';

// `opensMs` is the least and greatest time at which `finshHander` may run. With the clock put back
// an hour, the time stood is about 3,600,000 ms, past both limits, so the last row allows 100
// already.
test.each([
  { comes: 'at once', afterMs: 100, opensMs: [1600, 2200] },
  { comes: 'late', afterMs: 5000, opensMs: [5000, 5600] },
  { comes: 'never', afterMs: Infinity, opensMs: [20_000, 20_600] },
  { comes: 'at once, while the server puts the clock back,', afterMs: 100, backMs: 3_600_000, opensMs: [100, 2200] },
])('the curtain before a map that comes $comes opens in time', ({ afterMs, backMs = 0, opensMs: [least, most] }) => {
  vi.useFakeTimers();
  testScreens();
  let passed = 0;
  vi.spyOn(Logics.mapLogic, 'changeMaping', 'get').mockImplementation(() => passed < afterMs);
  const curtain = stage.addChild(new ChangeSceneView('Thanh Vân Sơn', ''));
  if (backMs) Common.timMgr.serverTime -= backMs;
  let opened = 0;
  curtain.finshHander = () => { opened = passed; };
  // `passed` grows only after each step, so `opened` is the start of its step. The loop outlasts
  // the latest bound of 20,600; a cover that never opens leaves 0 and fails.
  for (; passed < 25_000; passed += 100) pass(100, 50);
  curtain.destroy();
  vi.restoreAllMocks();
  vi.useRealTimers();
  expect(opened >= least && opened <= most).toBe(true);
});

test('a window that the player looks at is not covered while the role travels, nor does it lose what guides and tells', () => {
  vi.useFakeTimers();
  testScreens();
  const dialog = new Dialog();
  dialog.isModal = true;
  dialog.popup();
  const curtain = stage.addChild(new ChangeSceneView('Thanh Vân Sơn', ''));
  const seen = [[curtain.visible, Game.guideSprite.visible]];
  dialog.close();
  pass(1000, 50);
  seen.push([curtain.visible, Game.guideSprite.visible]);
  curtain.destroy();
  vi.useRealTimers();
  expect([...seen, Game.guideSprite.visible]).toEqual([[false, true], [true, false], true]);
});
