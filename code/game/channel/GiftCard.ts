import type { Occasion } from '#game/activity/Occasion';

/** An offer that stands alone in its window: its words, its first line, and the steps below it. */
export interface GiftCard {
  offer: Occasion;
  /** What shows at its side. */
  picture?: string;
  /** Whether the gift is had for a code, which is typed here. */
  takesCode?: boolean;
  /** The code has done its work. */
  redeemed?(): void;
  /** The player looks at it: the time to ask others. */
  opened?(): void;
}

/** The one that the player looks at. */
export const cardInView: { offer?: Occasion } = {};
