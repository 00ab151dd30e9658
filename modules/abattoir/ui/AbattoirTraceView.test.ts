/*
 * Checks that a newly opened view takes the kill count from the module.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import type { RollNumView } from '#game/ui/RollNumView';
import { testScreens } from '#game/ui/testScreens';
import { abattoirModule } from '../AbattoirModule';
import { AbattoirTraceView } from './AbattoirTraceView';

vi.useFakeTimers();
afterAll(() => { vi.useRealTimers(); });

test('who comes back to the field sees whom he has brought down today', () => {
  testScreens();
  // Set directly, so no `refreshkill` is sent and the view must read the figure itself.
  abattoirModule.daykillnum = 12;
  const view = Game.uiSprite.addChild(new AbattoirTraceView());
  // Moves the fake clock on before the number is read.
  pass(1000);
  expect((view.__boxKills.children.at(-1) as RollNumView).text).toBe('12');
});
