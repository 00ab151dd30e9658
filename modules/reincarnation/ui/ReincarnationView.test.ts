/*
 * Lights the tenth star on the rebirth page under fake timers and counts the sky's visible lines,
 * showing that a redraw in between does not cut the whole figure short.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { ReincarnationView } from './ReincarnationView';

vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

test('a figure whose last star has been lit is seen whole for a moment, though cultivation comes meanwhile', () => {
  testScreens({
    reincarnat: Object.fromEntries(Array.from({ length: 12 }, (_, i) => [i + 1, { id: i + 1, xw: 10 }])),
    itemtype: {},
    virtualitem: {},
    magiceffecttype: {},
  });
  const { commonLogic } = Logics;
  commonLogic.reincarnationLevel = 9;
  const page = stage.addChild(new ReincarnationView());
  const linesShown = (): number =>
    [1, 2, 3, 4, 5, 6, 7, 8, 9].filter((n) => (page as unknown as { sky: Record<string, { visible: boolean }> }).sky[`__line${n}`].visible).length;
  pass(100);
  expect(linesShown()).toBe(8);
  commonLogic.reincarnationLevel = 10;
  pass(100);
  // This redraws the page with the star unchanged; `turnSky` returns early because `wholeAt` still
  // equals it, otherwise the next figure would come here already.
  commonLogic.realmXiuWie = 500;
  pass(100);
  expect(linesShown()).toBe(9);
  pass(2000);
  expect(linesShown()).toBe(0);
});
