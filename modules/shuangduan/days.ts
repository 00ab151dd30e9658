import { num, table, text } from '#game/data/table';

/** What playing on both clients brings. */
export const bothPrizes = table('phonepcaward', { id: num, rewards: text });

export const BothAct = { query: 1, daily: 2, weekend: 3 } as const;
/** The row of an ordinary day, and those of Friday to Monday. */
export const ORDINARY = 2;
export const WEEKEND = [5, 6, 7, 1] as const;
const FRIDAY = 5;
export const MONDAY = 1;

/** Weekdays count from 1, Monday, to 7. */
export const isInWeekend = (week: number): boolean => week >= FRIDAY || week === MONDAY;
/** The place of a day among the four, from 1; Monday is the last. */
export const placeOf = (week: number): number => WEEKEND.indexOf(week as (typeof WEEKEND)[number]) + 1;
/** On Monday, KNB recharged today that earn the chance to make up for a day. */
export const MAKE_UP_KNB = 1000;
