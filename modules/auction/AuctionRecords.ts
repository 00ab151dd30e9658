import { int32, int64, list, record, shortText, uint16, uint32, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_AUCTIONHOUSE`, told in 64-bit values. */
export const AuctionAct = { sell: 1, unsale: 2, buy: 3, left: 6 } as const;

export const sellRequest = record({ item: int64, price: int64, count: int64 });
export const unsaleRequest = record({ type: int64, tradeId: int64 });
export const buyRequest = record({ type: int64, tradeId: int64, count: int64 });
/** How many more listings the player may make, and what he has recharged so far, in KNB. */
export const leftAnswer = record({ leftTimes: int64, score: int64, reserved: int64 });

/** What a page of goods shows; a client sort of items plus `ofSort` shows those alone. */
export const GoodsKind = { own: 0, all: 1, better: 2, ofSort: 10 } as const;

/** Goods of a page, unless another number is asked for. */
export const PER_PAGE = 5;

/** Asks for a page of goods under `MSG_AUCTIONHOUSE_INFO`. */
export const goodsQuery = record({ page: uint8, reserved: uint8, size: uint8, kind: int32 });

export const auctionGoods = record({
  type: uint8,
  tradeId: int64,
  itemType: uint32,
  num: uint32,
  /** Of one piece. */
  price: int64,
  moneyType: uint8,
  ownerId: int64,
  /** When it ends, in milliseconds. */
  timeLimit: int64,
  ownerName: shortText,
});

/** The answer: `total` counts the goods of all pages. */
export const goodsPage = record({ kind: int32, page: uint8, total: uint16, goods: list(uint8, auctionGoods) });

/** What a listing may be; its fee is a share of what it earns. */
export const Listing = { leastPrice: 20, mostPrice: 100_000_000, mostCount: 999, fee: 0.05, atOnce: 10 } as const;

export const feeOf = (total: number): number => Math.floor((total * 100 * Listing.fee) / 100);
