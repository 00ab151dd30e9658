import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { auctionGoods, GoodsKind } from './AuctionRecords';
import { assign } from '#engine/assign';
import { auctionModule } from './AuctionModule';

const listing = () => auctionGoods.make({ type: 1, tradeId: 1, itemType: 960000010, num: 7, price: 20, ownerName: 'Mộc Thanh Y' });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  AuctionBuyDialog: sample(listing),
  AuctionRemindDialog: sample(() => ({ score: 10, price: 25 })),
};

/** How else they may stand. */
export const states: ScreenStates = {
  AuctionGoodView: {
    'others sell': () => {
      const goods = [listing(), auctionGoods.make({ ...listing(), type: 2, tradeId: 8, price: 31, num: 5 })];
      assign(auctionModule, { myScore: 25, goods: { kind: GoodsKind.all, page: 1, total: goods.length, goods } });
      // It has asked already.
      return { ask() {} };
    },
  },
  AuctionMyGoodView: { 'he sells something': () => void assign(auctionModule, { myGoodList: [auctionGoods.make({ ...listing(), type: 2, tradeId: 8 })] }) },
};
