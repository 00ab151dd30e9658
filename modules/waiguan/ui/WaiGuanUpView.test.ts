/*
 * Checks that the automatic button and the upLevel event keep each other going, with tryStar
 * replaced by a counter.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { waiGuanModule } from '../WaiGuanModule';
import { WaiGuanEName } from '../WaiGuanEName';
import { WaiGuanUpView } from './WaiGuanUpView';

test('a grade rises by itself with each answer about it, until its next step', () => {
  testScreens();
  const tried = vi.spyOn(waiGuanModule, 'tryStar').mockReturnValue(true);
  const page = stage.addChild(new WaiGuanUpView());
  const kind = page['chosen'];
  const told = (about: number, isNewStep = false) => () => Common.evtMgr.dispatch(WaiGuanEName.upLevel, about, 5, false, isNewStep);
  const times = (act: () => unknown): number => [act(), tried.mock.calls.length][1] as number;
  // The click asks once and an answer about this kind asks again. Another kind's answer adds
  // nothing, and after a new step the count stays at 3.
  expect([() => page.__ural.event('click'), told(kind), told(kind + 1), told(kind), told(kind, true), told(kind)].map(times)).toEqual([1, 2, 2, 3, 3, 3]);
  page.destroy();
});
