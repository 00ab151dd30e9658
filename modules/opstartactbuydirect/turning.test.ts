/*
 * Turns through the five sample packs and notes, at each step, how many are listed and which arrow
 * is disabled. Five packs at three a page make pages of 3 and 2.
 */
import { expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { testScreens } from '#game/ui/testScreens';
import { samples } from './samples';
import { OpStartActBuyDirectView } from './ui/index';

test('five packs stand on two pages, which turn no further; another stage begins on its first open one', () => {
  testScreens({ itemtype: {}, virtualitem: {} });
  const open = (): { data: object } => (samples.OpStartActBuyDirectView as () => { data: object })();
  const page = stage.addChild(Object.assign(new OpStartActBuyDirectView(), open()) as OpStartActBuyDirectView);
  const seen = (): unknown[] => [page.__list.array.length, page.__btnLeft.disabled, page.__btnRight.disabled];
  const first = seen();
  page.__btnRight.event(Events.click);
  const second = seen();
  // A redraw with the same data object stays on page 2.
  page.updateAll();
  const again = seen();
  page.__btnLeft.event(Events.click);
  const back = seen();
  page.__btnRight.event(Events.click);
  // open() builds a new data object, which the page takes for another stage, so it goes back to
  // page 1, where nothing is bought yet.
  Object.assign(page, open());
  page.updateAll();
  expect([first, second, again, back, seen()]).toEqual([[3, true, false], [2, false, true], [2, false, true], [3, true, false], [3, true, false]]);
  page.destroy();
});
