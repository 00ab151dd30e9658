/*
 * Tests the exchange of jade for KNB and where the dialog of tiers is placed. The first test
 * presses the page's button and calls the handler passed to the stubbed purchase window; the
 * second opens real dialogs and looks at the sister chosen.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { JADE } from '#game/shop/costs';
import type { CommonBatchBuyData } from '#game/ui/buy/CommonBatchBuyData';
import { DialogBase } from '#game/ui/DialogBase';
import { testScreens } from '#game/ui/testScreens';
import { PreRechargeDialog } from './ui/PreRechargeDialog';
import { jadePage } from './ui/PreRechargeView';

test('jade is changed for 100 KNB each, as many as he has; without any he reads so', () => {
  testScreens({ itemtype: { [JADE]: { id: JADE, name: 'Linh Ngọc' } } });
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const paid = vi.spyOn(Logics.daBaoBiLogic, 'payWithJade').mockReturnValue();
  const held = vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(0);
  jadePage.extra.press();
  expect([opened.mock.calls.length, told.mock.calls]).toEqual([0, [['Chưa có Linh Ngọc để đổi']]]);
  held.mockReturnValue(7);
  jadePage.extra.press();
  const data = opened.mock.lastCall![2] as CommonBatchBuyData;
  (data.handler as (count: number) => void)(3);
  // Three jades at 100 KNB make the first 300. The second 300 is the fixed PLAIN product and does
  // not depend on the count.
  expect([data.most, data.unitPrice, data.goodsAmount, paid.mock.calls]).toEqual([7, 1, 100, [[300, 300]]]);
  vi.restoreAllMocks();
});

test('the tiers stand beside the window on top where both have room, else before it', () => {
  testScreens();
  class Below extends DialogBase { override _closeOther = false; }
  class Above extends Below {}
  class Wide extends Below {}
  Common.dlgMgr.open(Below);
  const above = Common.dlgMgr.open(Above);
  expect(Common.dlgMgr.open(PreRechargeDialog).sister).toBe(above);
  Common.dlgMgr.closeAll();
  // A window as wide as the game leaves no room beside it, so the tiers must not take it as their
  // sister.
  Common.dlgMgr.open(Wide).width = Game.scaleWidth;
  expect(Common.dlgMgr.open(PreRechargeDialog).sister?.isPopup ?? false).toBe(false);
});
