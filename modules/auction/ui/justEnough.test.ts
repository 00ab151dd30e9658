/*
 * Checks the border between buying and recharging in the buy dialog. The same sample listing is
 * opened twice, first with exactly its price in hand and then with one less, and the OK button is
 * pressed each time.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { auctionModule } from '../AuctionModule';
import { samples } from '../samples';
import { AuctionBuyDialog } from './buyDialogs';

test('who has exactly what it costs buys it; who lacks one KNB is led to more', () => {
  testScreens();
  // Both ends are replaced, so no purchase is sent and no recharge dialog opens; only the calls
  // are counted.
  const [bought, recharged] = [vi.spyOn(auctionModule, 'toBuy').mockReturnValue(), vi.spyOn(Logics.commonLogic, 'toOpenRechargeDialog').mockReturnValue()];
  const { price, type, tradeId } = samples.AuctionBuyDialog() as { price: number; type: number; tradeId: number };
  const seen = [price, price - 1].map((knb) => {
    Game.player.baseemoney = knb;
    const dialog = Common.dlgMgr.open(AuctionBuyDialog, samples.AuctionBuyDialog() as never);
    dialog.__okBtn.event(Events.click);
    dialog.close();
    // The counts add up over both rounds: [1, 0] after the purchase, then [1, 1], as the second
    // press adds a recharge but no purchase.
    return [bought.mock.calls.length, recharged.mock.calls.length];
  });
  expect([seen, bought.mock.calls]).toEqual([[[1, 0], [1, 1]], [[type, tradeId, 1]]]);
});
