/*
 * Opens the arena's three windows under fake timers and checks how they are stacked, then closes
 * the queue and checks that the player no longer waits for a battle.
 */
import { expect, test, vi } from 'vitest';
import { popupManager } from '#engine/PopupManager';
import { passAll } from '#engine/testTime';
import { ArenaQueueDialog } from '#game/arena/ui/ArenaQueueDialog';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';
import { ArenaPrizesDialog, Crossserver3v3Dialog } from './index';

test('the window of the arena opens behind the queue for the next battle, and stays while its prizes are looked at; who closes the queue leaves it', async () => {
  vi.useFakeTimers();
  testScreens();
  // Opening the main window asks the server for everything; here the request does nothing.
  vi.spyOn(module, 'askAll').mockReturnValue();
  module.matchingStartTime = 20_260_101_130_000;
  const { dlgMgr } = Common;
  // The queue goes first on purpose: the main window, opened second, must still end up below it.
  const queue = dlgMgr.open(ArenaQueueDialog, module);
  const main = dlgMgr.open(Crossserver3v3Dialog);
  const prizes = dlgMgr.open(ArenaPrizesDialog);
  expect(popupManager.dialogs).toEqual([main, queue, prizes]);
  // However the queue's window closes, he waits no more.
  queue.close();
  await passAll(1000);
  vi.useRealTimers();
  expect(module.isMatching).toBe(false);
});
