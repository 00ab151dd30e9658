/*
 * Checks two turns of the assistant under fake time: how long a link's mark lasts in the window,
 * and when the regular check of HelperTravel sets out. The second test replaces whole logics,
 * giving them just the members that the check reads.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { helperModule } from '../HelperModule';
import { HelperTravel } from '../HelperTravel';
import { HelperView } from './HelperView';

vi.useFakeTimers();
afterAll(() => { vi.useRealTimers(); });

test('a link marks its entry once, not at each later opening', () => {
  testScreens();
  helperModule.preSelectIndex = 3;
  const view = new HelperView();
  // The same view is opened twice, so the second reading shows what the first closing left behind.
  const marked = [1, 2].map(() => {
    Game.uiSprite.addChild(view);
    pass(100);
    const { selectedIndex } = view.__list;
    view.removeSelf();
    return selectedIndex;
  });
  expect(marked).toEqual([2, -1]);
});

test('the assistant leaves for the next boss once everything is picked up, or the pack is full', () => {
  testScreens();
  const [lies, hasRoom] = [vi.fn(() => true), vi.fn(() => true)];
  Game.enterMapOk = true;
  const set = (name: keyof typeof Logics, more: object): void => void Object.defineProperty(Logics, name, { value: more, configurable: true });
  set('autoFightLogic', { autoFighting: true, findMapItemToPick: lies });
  set('battleLogic', {});
  set('driverLogic', { driver: 'assistant', isHeld: () => false });
  set('fightersLogic', { getFighterInRange: () => null });
  set('itemLogic', { checkPackageCount: hasRoom });
  set('mapLogic', { isAutoRuning: false, isHelperMap: () => true });
  set('commonLogic', { getHelperBossID: () => undefined });
  const travel = new HelperTravel();
  // Replaced before the start, so the check calls the spy and no real flight is asked for.
  const goes = vi.spyOn(travel, '_toWildBoss').mockReturnValue();
  travel.start();
  const went = [[true, true], [false, true], [true, false]].map(([isThere, isRoom]) => {
    lies.mockReturnValue(isThere);
    hasRoom.mockReturnValue(isRoom);
    goes.mockClear();
    // Checks come every 2000 ms, so they fall at 2000, 4000 and 6000, one within each round of
    // 2100.
    pass(2100, 100);
    return goes.mock.calls.length > 0;
  });
  expect(went).toEqual([false, true, true]);
});
