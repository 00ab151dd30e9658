import { numbers } from '#game/data/numbers';
import { answeredAs } from '#game/net/ActionId';
import { int64, int8, record, restText } from '#game/net/record';

/** MSG_CROSSBATTLE. All answers have one form. */
export const DuelAct = {
  season: 1, takeFirst: 2, day: 3, takeDaily: 4, takeGrade: 5, state: 6, lastTop: 7, search: 10, cancel: 11, result: 13, exit: 14, matched: 17, sweep: 18,
} as const;

/**
 * season: score, wins in a row, first-prize mask, grade-prize mask; day: fights, wins, daily-prize mask, fights left; state: last
 * match and beginning of the wait, YYYYMMDDhhmmss; lastTop: the last season's first three; result: 1 won; matched: the
 * opponent's score and profession, and his name.
 */
export const duelAnswer = record({ d1: int64, d2: int64, d3: int64, d4: int64, text: restText });

/** MSG_ARENAROLEINFO: on which side the player stands, -1 left or 1 right. */
export const arenaRole = record({ dir: int8 });

/** Generic requests about the shop. What was bought today is answered row by row: its id, and how often. */
export const ShopAction = { query: numbers.arenas.action + 1, buy: numbers.arenas.action + 2 } as const;
answeredAs(ShopAction.buy, ShopAction.query);
