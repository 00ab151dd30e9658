/*
 * Checks what an open chest dialog does once its chest is taken. The `taken` array is the state
 * that `all` reads, and `told` raises the event on which the dialog looks at it again, then gives
 * its title, or false when it has closed.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CoreEName } from '#core/EName';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { HuoYueAwardDialogUI } from '#layouts/huoyue/HuoYueAwardDialogUI';
import { chestDialog } from './chestDialog';

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  testScreens();
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

test('a chest that was taken before stays in view; one that is taken there gives way to the next, or closes', () => {
  const changed = CoreEName.getNext<[]>();
  const taken = [true, false, false];
  // Built anew at each call, so that a later change of `taken` is seen.
  const all = () => taken.map((isTaken, i) => ({ id: i + 1, words: '', have: 1, need: 1, isTaken, prize: [], take() {} }));
  class Chests extends chestDialog(HuoYueAwardDialogUI, { all, changed, title: ({ id }) => `Rương ${id}`, desc: () => '' }) {}
  const dialog = Common.dlgMgr.open(Chests, { id: 1 });
  const told = (): string | false => {
    Common.evtMgr.dispatch(changed);
    pass(800);
    return dialog.isPopup && dialog.__txtTitle.text;
  };
  pass(800);
  expect([told(), told()]).toEqual(['Rương 1', 'Rương 1']);
  Common.dlgMgr.close(dialog);
  pass(800);
  Common.dlgMgr.open(Chests, { id: 2 });
  pass(800);
  const takes = (i: number): ReturnType<typeof told> => {
    taken[i] = true;
    return told();
  };
  // Chest 2 gives way to 3; with 3 taken none is left to open. `told` still reads `dialog` from
  // the first opening, so the second must bring back the same object.
  expect([told(), takes(1), takes(2)]).toEqual(['Rương 2', 'Rương 3', false]);
});
