/*
 * Tests that a screen does not appear if its script comes after the reason for it has gone, and
 * that it is asked for again when the script failed to come. Each test puts its own getScreen in
 * place: one keeps the callbacks to answer later, one answers null at once, and one never answers
 * and only counts requests.
 */
import { expect, test, vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { DeathLogic } from '#game/fight/DeathLogic';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { TaskPanels } from './TaskPanels';
import { TimerBars } from './TimerBars';

/**
 * One spy serves showView, setData and refresh, so a count of 0 rules out all three ways of
 * showing.
 */
const shown = vi.fn();
class Screen extends Sprite {
  static getView = (): { refresh(): void } => ({ refresh: shown });
  readonly setData = shown;
  readonly remove = (): void => {};
}

const work = { seconds: 3, text: '', task: 1, item: 7, actor: 0, done() {} };

test.each([
  ['the bar of a work that was broken off', () => {
    const bars = new TimerBars();
    bars.show(work);
    return () => bars.remove();
  }],
  ['the tracker of tasks that was hidden', () => {
    const panels = new TaskPanels();
    panels.show('TaskPanel');
    return () => panels.show('');
  }],
  ['the question how he wants to come back, when he has,', () => {
    const death = new DeathLogic();
    const isAsked = vi.spyOn(death, 'isAsked', 'get').mockReturnValue(true);
    death['check']();
    isAsked.mockReturnValue(false);
    return () => death['check']();
  }],
])('%s does not appear when its script comes', (_name, begin) => {
  testScreens();
  Object.assign(Logics.storyLogic, { player: {} });
  // The wait for the map is skipped, so that the tracker asks for its screen within begin().
  Object.assign(Logics.mapLogic, { whenSeen: (then: () => void) => then() });
  Object.assign(Common, { viewManager: { showView: shown, removeView() {} } });
  const arrivals: ((screen: never) => void)[] = [];
  Common.moduleMgr.getScreen = (_module, _name, use) => void arrivals.push(use);
  const end = begin();
  end();
  for (const arrive of arrivals) arrive(Screen as never);
  // The 1 proves that a screen was really requested; without it the 0 would also hold if nothing
  // had been asked for.
  expect([arrivals.length, shown.mock.calls.length]).toEqual([1, 0]);
});

test.each([
  ['the bar of a work', () => { const bars = new TimerBars(); return () => bars.show(work); }],
  ['the tracker of tasks', () => { const panels = new TaskPanels(); return () => panels.show('TaskPanel'); }],
])('%s is asked for again when its script did not come', (_name, make) => {
  testScreens();
  Object.assign(Logics.mapLogic, { whenSeen: (then: () => void) => then() });
  const asked = vi.fn((_module: string, _name: string, use: (screen: null) => void) => use(null));
  Object.assign(Common.moduleMgr, { getScreen: asked });
  const show = make();
  show();
  show();
  expect(asked).toHaveBeenCalledTimes(2);
});

test('work at another plant, or with another thing, begins anew; the same goes on', () => {
  testScreens();
  const asked = vi.fn();
  Object.assign(Common.moduleMgr, { getScreen: asked });
  const bars = new TimerBars();
  // The first work asks, the same one again does not, actor 2 asks, and item 8 with that actor
  // asks once more: three requests for four calls.
  for (const other of [{}, {}, { actor: 2 }, { actor: 2, item: 8 }]) bars.show({ ...work, ...other });
  expect(asked).toHaveBeenCalledTimes(3);
});
