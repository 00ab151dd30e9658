import { sample } from '#game/ui/screenSamples';
import { auctionGoods } from './AuctionRecords';

const listing = () => auctionGoods.make({ type: 1, tradeId: 1, itemType: 960000010, num: 7, price: 20, ownerName: 'Mộc Thanh Y' });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  AuctionBuyDialog: sample(listing),
  AuctionRemindDialog: sample(() => ({ score: 10, price: 25 })),
};
