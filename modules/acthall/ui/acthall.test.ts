/*
 * Tests the call to an event and the list of events against the real screens, with a fake clock.
 * Spies on the shared logics stand in for what would enter, close or speak, so each test checks
 * which call the screen makes.
 */
import { afterAll, afterEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { HallEvent } from '#game/activity/ActHallLogic';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { ActHallEnterView } from './ActHallEnterView';
import { ActHallView } from './ActHallView';

vi.useFakeTimers();
// This puts the spies back, but not actDataArr or the bar, which the tests set on the shared logic
// directly; a test that needs its own events has to set them itself.
afterEach(() => { vi.restoreAllMocks(); });
afterAll(() => { vi.useRealTimers(); });
const event = (): HallEvent => new HallEvent({ id: 9, name: 'Luận Kiếm 3v3', time: '00:00:00-23:59:59', uisuffix: '3v3' } as never);

test('a call that was seen long enough is given up, and makes room for the next event', () => {
  testScreens();
  // The spy does nothing, so the view stays on the stage and the test removes it at its end.
  const givesUp = vi.spyOn(Logics.actHallLogic, 'tryCloseViewEnter').mockReturnValue();
  const view = Game.uiSprite.addChild(Object.assign(new ActHallEnterView(), { data: event() }));
  pass(55_000, 500);
  expect(givesUp).not.toHaveBeenCalled();
  // No call after 55 seconds and a call by 65 fix the limit between the two, without tying the
  // test to the exact second.
  pass(10_000, 500);
  expect(givesUp).toHaveBeenCalledWith(9);
  view.removeSelf();
});

test('an event can be pressed again', () => {
  testScreens();
  const { actHallLogic } = Logics;
  const enters = vi.spyOn(actHallLogic, 'enter').mockReturnValue(undefined as never);
  vi.spyOn(actHallLogic, 'canEnter').mockReturnValue(true);
  Object.assign(actHallLogic, { actDataArr: [event()] });
  const view = Game.uiSprite.addChild(new ActHallView());
  // Time has to pass before the list has cells; the next line counts on cell 0 being there.
  pass(100);
  const target = view.__list.getCell(0)!;
  // Both presses hit the same cell. If only a change of selection counted, the second would do
  // nothing and enter would be called once.
  for (let i = 0; i < 2; i++) target.passUp({ type: 'click', target, currentTarget: target } as never);
  expect(enters).toHaveBeenCalledTimes(2);
});

test('who presses an event that runs without him reads what keeps him out', () => {
  testScreens();
  const { actHallLogic, distributeLogic } = Logics;
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  vi.spyOn(distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const guildsOnly = event();
  // Each event() has a config of its own, so only this event becomes one of the guild's.
  Object.assign(guildsOnly.config, { functionid: F.ZHANMENGBOSS });
  Object.assign(actHallLogic, { actDataArr: [guildsOnly] });
  actHallLogic.setBar(F.ZHANMENGBOSS, () => 'no guild');
  const view = Game.uiSprite.addChild(new ActHallView());
  pass(100);
  const target = view.__list.getCell(0)!;
  target.passUp({ type: 'click', target, currentTarget: target } as never);
  // Comparing the whole list of calls also proves that the reason is told once and nothing else is
  // said.
  expect(tips.mock.calls).toEqual([['no guild']]);
});
