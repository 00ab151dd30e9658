/*
 * Builds made-up listings and module contents, so that the auction screens can be shown without a
 * running auction. Most states write straight into the shared `auctionModule`, which the screens
 * read when they draw, and some also return the data a dialog is opened with. What one state
 * assigns stays there until something else overwrites it.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { auctionGoods, GoodsKind } from './AuctionRecords';
import { auctionModule } from './AuctionModule';

const listing = () => auctionGoods.make({ type: 1, tradeId: 14, itemType: 960000010, num: 7, price: 20, ownerName: 'Mộc Thanh Y' });
/** What the player sells himself, each for a while longer than the one before. */
const own = (i: number) =>
  auctionGoods.make({ ...listing(), type: 2, tradeId: 8 + i, num: 2 + i, price: 31 + i, timeLimit: Common.timMgr.serverTime + (i + 1) * 5_000_000 });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  AuctionBuyDialog: sample(listing),
  AuctionRemindDialog: sample(() => ({ score: 10, price: 25 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  AuctionGoodView: {
    'others sell': () => {
      const goods = [
        listing(),
        auctionGoods.make({ ...listing(), type: 2, tradeId: 8, price: 31, num: 5 }),
        auctionGoods.make({ ...listing(), tradeId: 9, price: 23, num: 2, ownerId: Game.player.id, ownerName: 'Tần Nhược Lan' }),
      ];
      // A score of 25 lies below the price of 31 but above 20 and 23, so the listings fall on both
      // sides of the check behind the buy button.
      assign(auctionModule, { myScore: 25, goods: { kind: GoodsKind.all, page: 3, total: 47, goods } });
      // It has asked already.
      return { ask() {} };
    },
  },
  AuctionMyGoodView: {
    'he sells more than a page shows': () => void assign(auctionModule, { leftTimes: 3, myGoodList: listOf(7, own) }),
    'he may sell no more': () => void assign(auctionModule, { leftTimes: 0, myGoodList: [own(0)] }),
  },
  AuctionBuyDialog: {
    'others have bought some of it': () => {
      // The module holds 4 pieces while the dialog is opened with 7. Type and tradeId agree, so
      // the dialog finds the module's copy and shows 4 left.
      const goods = [{ ...listing(), num: 4 }];
      assign(auctionModule, { goods: { kind: GoodsKind.all, page: 1, total: 1, goods } });
      return listing();
    },
    'he can pay for some of it': () => ({ ...listing(), price: 30_000_000 }),
    'he cannot pay for one': () => ({ ...listing(), price: 200_000_000 }),
  },
  AuctionSaleDialog: {
    'he has chosen something': () => {
      // Without this the dialog could refuse the item and open with nothing chosen. The stack of
      // 12 passes, and a single piece would not.
      auctionModule.checkCanSale = ({ amount }) => amount > 1;
      return Item.fromTypeId(960_000_010, 12);
    },
  },
};
