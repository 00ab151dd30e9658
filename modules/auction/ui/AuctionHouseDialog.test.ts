/*
 * Checks that taking the auction house off the stage closes the sale window once, and that merely
 * opening the house does not.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { AuctionHouseDialog } from './AuctionHouseDialog';

test('with the auction house the window for a new sale closes', () => {
  testScreens();
  const close = vi.fn();
  // Only the sale dialog is found; null for other names is what the optional call in the house
  // copes with.
  Common.dlgMgr.getDialogByName = ((_feature: string, name: string) => (name === 'AuctionSaleDialog' ? { close } : null)) as never;
  const house = Game.uiSprite.addChild(new AuctionHouseDialog());
  expect(close).not.toHaveBeenCalled();
  house.removeSelf();
  expect(close).toHaveBeenCalledTimes(1);
});
