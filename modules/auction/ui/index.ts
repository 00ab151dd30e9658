export { AuctionHouseDialog } from './AuctionHouseDialog';
export { AuctionBuyDialog, AuctionRemindDialog } from './buyDialogs';
export { AuctionSaleDialog } from './AuctionSaleDialog';
