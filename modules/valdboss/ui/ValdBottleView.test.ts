/*
 * Drives the bottles window on fake timers and counts how often it asks for a bottle. `openBottle`
 * is replaced, so no request leaves and the module's state changes only where a test sets it.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { valdBossModule as module } from '../ValdBossModule';
import { ValdBottleView } from './ValdBottleView';

const opens = vi.spyOn(module, 'openBottle').mockReturnValue();

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('closed while the light wanders, the window asks for nothing, and its button works again', () => {
  const view = new ValdBottleView();
  const press = (): void => void view.__btn.event(Events.click);
  Game.uiSprite.addChild(view);
  press();
  // One second is shorter than the light's walk; the 9 seconds below outlast it.
  pass(1000);
  expect([view.__btn.disabled, view.__imgSelected.visible]).toEqual([true, true]);
  view.removeSelf();
  pass(9000);
  expect(opens).not.toHaveBeenCalled();
  Game.uiSprite.addChild(view);
  expect(view.__btn.disabled).toBe(false);
  press();
  pass(9000);
  expect(opens).toHaveBeenCalledOnce();
});

test('while a bottle breaks, neither the button nor another bottle asks for a second one', () => {
  // The spy is shared, and the call from the test before would be counted here.
  opens.mockClear();
  vi.spyOn(module, 'canPay').mockReturnValue(true);
  // A mask of 1 means that bottle 1 held prize 1. The next one is no longer the first, so the
  // button shakes a bottle instead of sending the light round.
  Object.assign(module, { isOpen: true, isCounted: true, boxMask: 1 });
  const view = Game.uiSprite.addChild(new ValdBottleView());
  pass(100);
  const press = (): void => void view.__btn.event(Events.click);
  press();
  pass(100);
  expect(view.__btn.disabled).toBe(true);
  press();
  // Index 4 is bottle 5. It is pressed while another one shakes, so it must be ignored.
  view.__list.press(4);
  // Five shakes of 90 ms end after 450 ms, well within this time.
  pass(2000);
  expect(opens).toHaveBeenCalledOnce();
  view.__list.press(4);
  expect(opens).toHaveBeenLastCalledWith(5);
});
