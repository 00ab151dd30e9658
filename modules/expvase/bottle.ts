/** So many kills fill the bottle. */
export const FULL = 10;
/** What it costs to have twice as much of it. */
export const DOUBLE_PRICE = 100;
/** How it is emptied. */
export const Claim = { plain: 1, double: 2 } as const;
/** Times a day, and the privilege cards that each bring more. */
export const TIMES = 3;
export const CARDS: readonly (readonly [card: number, times: number])[] = [[2, 2], [3, 3]];
