import { numbers } from '#game/data/numbers';

/** The request for the rebate. */
export const AWARD = numbers.bossFamilies.action;
/** It ends with this day of the server's life. */
export const END_DAY = 3;
export const REBATE = { item: 980_000_200, num: 3800 } as const;
