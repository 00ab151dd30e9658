import { numbers } from '#game/data/numbers';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';

/** What can be had back that was left undone, by its kind. */
export const missedRows = table('findresources', {
  id: num,
  name: maybeText,
  functionid: maybeNum,
  /** A ticket for each time. */
  needitem: maybeNum,
  /** What one time brings. */
  item: maybeText,
  /** KNB for each time that is to bring twice as much. */
  yb: maybeNum,
  /** An item and its parameter, for `findResourceBox`. */
  itemid: maybeNum, param1: maybeNum,
});
export type MissedRow = RowOf<typeof missedRows>;

/** Days on which the holiday window takes the place of the usual page, as YYMMDD. */
export const holidays = table('findresourceholiday', { id: num, start: num, end: num, name: maybeText });

/** The time for which somebody was away, in whole hours, is a kind of its own. */
export const AWAY = 1;
/** Kinds that bring experience by what the player's level asks for: an hour away, and one time of another. */
const byLevel: Readonly<Record<number, ((levelExp: number) => number) | undefined>> = { [AWAY]: (exp) => 0.5 * exp, 7: (exp) => 0.2 * exp + 200_000 };
export const expOf = (kind: number, levelExp: number): number | undefined => (byLevel[kind] ? Math.round(byLevel[kind](levelExp)) : undefined);
/** Up to an hour is not worth a word. */
export const HOUR_S = 3600;

/** The request: an act, then the kind, how often, and whether for KNB. */
export const MISSED = numbers.killPrizes.action + 6;
export const MissedAct = { query: 1, take: 2, away: 3, takeAway: 4 } as const;
/** What an answer tells: a kind, how often it is left and was taken; or the seconds away. */
export const MissedAnswer = { record: 1, away: 3 } as const;
