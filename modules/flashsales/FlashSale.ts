import type { Occasion } from '#game/activity/Occasion';

/** A sale that keeps its own times and purchases, as its answers tell them. */
export interface FlashSale {
  readonly occasions: readonly Occasion[];
  /** Listens to what it goes by, once. */
  start?(): void;
  /** Asks the server how it stands: at each login, at midnight, and when its function opens. */
  ask?(): void;
  /** Its window has been opened. */
  seen?(fun: number): void;
}

/** What a row of money packs says of its price. */
export const inMoney = (amount: number): string => `${amount}K Xu`;
