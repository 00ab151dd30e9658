/*
 * Runs the entrance of prizes in an open window on fake time, reading the rounded alpha of its
 * cells at chosen moments.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { CommonAwardDialog } from './CommonAwardDialog';
import { testScreens } from './testScreens';

test('prizes come one after the other; a press shows them all, and so does a window that gets more', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: Object.fromEntries([1, 2, 3].map((id) => [id, { id, name: '', color: 2 * id }])) });
  const window = Common.dlgMgr.open(CommonAwardDialog, ['1-1', '2-1', '3-1']) as CommonAwardDialog;
  const seen = (): number[] => window.__list.shownCells.map(({ alpha }) => Math.round(alpha));
  pass(50);
  expect(seen()).toEqual([0, 0, 0]);
  // The three start 260, 360 and 460 ms after they are brought and take 260 ms each: at 500 ms the
  // third has hardly begun.
  pass(450);
  expect(seen()).toEqual([1, 1, 0]);
  stage.event(Events.mouseDown, { target: window });
  expect(seen()).toEqual([1, 1, 1]);
  window.data = ['1-1', '2-1'];
  window.reOpen();
  expect(seen()).toEqual([0, 0]);
  pass(1000);
  expect(seen()).toEqual([1, 1]);
});
