import { maybeNum, maybeText, num, table } from '#game/data/table';

/** What points of the weekly hunt buy, and what so many draws of a week bring. */
export const weekGoods = table('primitivepointstore', { id: num, item: maybeText, point: num, limit: maybeNum });
export const weekAwards = table('primitiveweekawarditem', { id: num, num, item: maybeText });
export const weekPrizes = table('primitivepool', { id: num, item: num, num: maybeNum, rate: maybeText });

export const KEY = 980_005_000;
export const STORE = 13;
export const LISTS = [110, 111] as const;
export const PRICE = { knb: 200, exp: 999 };

export const WeekAct = { state: 1, draw: 2, award: 3, winners: 4, buy: 5 } as const;
/** The kinds of its answers. */
export const Told = { state: '1', won: '2' } as const;
