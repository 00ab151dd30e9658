import type { HandlerLike } from '#engine/Handler';

/** A shop row of which the player may buy several units. */
export class CommonBatchBuyData {
  constructor(
    readonly goodsType: number,
    /** The item or currency that it costs. */
    readonly costType: number,
    readonly unitPrice: number,
    readonly most: number,
    /** Told the count, and the total price, after its own bound values. It checks money and room, and buys. */
    readonly handler: HandlerLike,
    readonly kind = 0,
    /** Pieces in one unit. */
    readonly goodsAmount = 1,
    /** What it asks about is over: it closes by itself. Followed. */
    readonly isOver?: () => boolean,
  ) {}
}
