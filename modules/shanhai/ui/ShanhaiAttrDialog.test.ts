/*
 * Clicks the dialog's three part buttons with and without the island's dialog open, and checks
 * which pages are asked for.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { testScreens } from '#game/ui/testScreens';
import { ShanhaiAttrDialog } from './ShanhaiAttrDialog';

test('each part of the sum leads to its page, as long as the island is open beside it', () => {
  testScreens();
  const isOpen = vi.spyOn(DialogUtils, 'getDialogOpened');
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const { __tujian, __equip, __tunshi } = Common.dlgMgr.open(ShanhaiAttrDialog);
  // The first round finds no island, so its three clicks must open nothing; the second finds one,
  // which leaves three calls instead of six.
  for (const island of [null, {}]) {
    isOpen.mockReturnValue(island as never);
    for (const button of [__tujian, __equip, __tunshi]) button.event(Events.click);
  }
  expect(opened.mock.calls.map(([fun]) => fun)).toEqual([F.SHANHAITUJIAN, F.SHANHAIEQUIP, F.SHANHAITUNSHI]);
});
