/*
 * Opens the award window with several counts of prizes and checks that a press at the button's
 * middle reaches it.
 */
import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { CommonAwardDialog } from './CommonAwardDialog';
import { testScreens } from './testScreens';

test('however many prizes there are, the button can be pressed', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: { 1: { id: 1, name: '', color: 2 } } });
  // 4 is the last count shown enlarged and 5 the first at plain size.
  for (const count of [1, 4, 5, 20]) {
    const window = Common.dlgMgr.open(CommonAwardDialog, Array<string>(count).fill('1-1')) as CommonAwardDialog;
    pass(2000);
    const { __btnOk: button } = window;
    const { x, y } = button.localToGlobal({ x: button.width / 2, y: button.height / 2 });
    // The hit may be a child of the button.
    expect(button.contains(stage.hitTest(x, y)!), `${count} prizes`).toBe(true);
    window.close();
    pass(1000);
  }
});
