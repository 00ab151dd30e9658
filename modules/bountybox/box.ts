import type { Reward } from '#game/items/rewards';

export const BountyBoxConst = { BoxItemTypeID: 980_000_710, LimitTimes: 20 } as const;

/** Acts of `bountyBoxMSG`: the second names how many. */
export const BoxAct = { query: 1, open: 2 } as const;
/** Boxes at once. */
export const MANY = 10;

/** What a box may hold; each twentieth holds the first. */
export const boxPrizes: readonly Reward[] = [
  { item: 980_000_651, num: 3 }, { item: 960_000_012, num: 2 }, { item: 980_000_715, num: 20 }, { item: 960_000_010, num: 5 }, { item: 980_000_761, num: 5 }, { item: 950_001_001, num: 1 },
];
