import { CoreEName } from '#core/EName';

export const AuctionEname = {
  /** The page of others' goods has come. */
  aucioninfo: CoreEName.getNext(),
  /** The player's own listings, or how many more he may make. */
  timeleft: CoreEName.getNext(),
  /** A listing was accepted. */
  sellsuccess: CoreEName.getNext(),
  /** Something was bought. */
  onbuy: CoreEName.getNext(),
};
