/*
 * Hands on the one auction module object and, as a second export, its `proxy`.
 */
import { auctionModule } from './AuctionModule';

export const module = auctionModule;
export const { proxy } = auctionModule;
