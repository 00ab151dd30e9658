/*
 * Drives the two pages of the event on sample records, with no server: what they would send ends
 * in mocks. The first test walks a goal through unreached, reached and taken and looks at the
 * button each time. The second uses fake time to press again while the light is still running.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { FestivalContent } from '#game/activity/festivals';
import type { Board } from '#game/activity/treasureBoard';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { MayDayContent } from '../contents';
import { WyHappyView } from './WyHappyView';
import { WyHappyWbView } from './WyHappyWbView';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));

test('a prize that was chosen is picked, and can be taken until it has been', () => {
  const toGain = vi.fn();
  Object.assign(Game.commander, { msgAction: { toGain } });
  // The check of the pack is made to pass, so that it cannot hold the claim back.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  const record = sampleActivity(GameFunNumber.MAYDAYACT, MayDayContent.choices);
  const page = stage.addChild(Object.assign(new WyHappyView(), { data: record }));
  // 1000 recharged is 10K Xu, which reaches the first goal when no day has passed. The last value
  // tells whether the prize was taken.
  const states = [['0', '0'], ['1000', '0'], ['1000', '1']].map(([recharged, taken]) => {
    record.onServerInfo(['0', recharged, '2 0 0', taken]);
    page.updateAll();
    return [page.__btn.visible, page.__btn.gray, page.__imgOver.visible];
  });
  expect(states).toEqual([[true, true, false], [true, false, false], [false, true, true]]);
  record.onServerInfo(['0', '1000', '2 0 0', '0']);
  page.__btn.event('click');
  // After the two ids come goal 1, the kind of request and prize 2, which the record names as
  // chosen in '2 0 0'.
  expect(toGain.mock.calls).toEqual([[3188, 304, 1, 2, 2]]);
  page.destroy();
});

test('while the light runs over the board no second press digs', () => {
  vi.useFakeTimers();
  const record = sampleActivity(GameFunNumber.MAYDAYACT, FestivalContent.board) as ReturnType<typeof sampleActivity> & Board;
  record.awardItems = Array.from({ length: 9 }, () => ({ item: 0, amount: 0 }));
  const dug = vi.fn();
  record.toGain = dug;
  const page = stage.addChild(Object.assign(new WyHappyWbView(), { data: record }));
  // A step lasts 150 ms, so after 100 ms the button is still disabled and the second round does
  // not run. Three steps are over after 450 ms, well within the 3000 that pass next.
  for (let i = 0; i < 2; i++) {
    if (!page.__btn.disabled) page['run'](3);
    pass(100);
  }
  pass(3000);
  expect([dug.mock.calls.length, page.__btn.disabled]).toEqual([1, false]);
  page.destroy();
  vi.useRealTimers();
});
