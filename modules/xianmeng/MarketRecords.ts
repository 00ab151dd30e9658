import { int64, list, record, uint16, uint8 } from '#game/net/record';

export const MarketAct = { query: 70, buy: 71, sell: 72, gone: 73 } as const;

/** What is paid there. */
export const MARKET_COIN = 960000054;
/** Always there, at its own price. */
export const MARKET_ROSE = { item: 960000001, price: 10 } as const;
/** What one member earns by selling in a day. */
export const MOST_EARNED = 300;

/** What the player has earned today, and prices by the rank of a piece. */
export const marketState = record({ hasGetNum: uint16, prices: list(uint8, record({ buy: uint16, sell: uint16 })) });
/** A good by its id, or roses by their type, and how many. */
export const marketBuy = record({ what: int64, count: uint16 });
