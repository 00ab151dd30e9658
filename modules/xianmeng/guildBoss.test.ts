/*
 * Opens the victory panel and the guild boss dialog in both orders, and checks that the popup
 * manager lists the boss first and the victory last either way.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import type { DungeonResult } from '#game/dungeon/dungeon';
import { DupoverSuccessPanel } from '#game/dungeon/ui/results';
import type { DialogClass } from '#game/managers/DialogManager';
import { testScreens } from '#game/ui/testScreens';
import { XianMengBossDialog } from './ui/XianMengBossDialog';

beforeEach(() => {
  // With fake timers, nothing that the dialogs put off runs while the test reads their order.
  vi.useFakeTimers();
  testScreens();
});
afterEach(() => void vi.useRealTimers());

test('the next boss of the guild waits behind the victory, however late that or he comes', () => {
  const result: DungeonResult = { id: 1, rewards: [], usedSeconds: 0, times: 1, seconds: 10, then: 'leave', go() {} };
  const order = [[DupoverSuccessPanel, XianMengBossDialog], [XianMengBossDialog, DupoverSuccessPanel]].map((kinds) => {
    for (const Kind of kinds) Common.dlgMgr.open(Kind as DialogClass, result);
    const names = popupManager.dialogs.map((dialog) => dialog.constructor.name);
    // Closing all lets the second round start with an empty list.
    Common.dlgMgr.closeAll();
    return names;
  });
  expect(order).toEqual(Array(2).fill(['XianMengBossDialog', 'DupoverSuccessPanel']));
});
