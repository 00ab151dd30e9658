export const SWEEP_TICKET = 960_001_502;
export const SEASON_DAYS = 28;
export const FIRST_SCORE = 1000;
export const FIGHTS_A_DAY = 10;
/** Fights of the day that bring a prize each, and the wins for the fifth. */
export const PARTICIPATE_NUM = [1, 3, 6, 10] as const;
export const WIN_NUM_REWARD = 3;
/** After so many fights the rest of the day can be won without. */
export const FIGHTS_BEFORE_SWEEP = 3;
/** Before the next match. */
export const GAP_MS = 5000;
export const READY_MS = 5000;
/** No longer than its clock counts. */
export const FIGHT_MS = 60_000;
/** In `dailyactivities`. */
export const ACTIVITY_TYPE = 3;

/** Seasons count from the server's first day. */
export const seasonOf = (serverDay: number): number => Math.floor((Math.max(1, serverDay) - 1) / SEASON_DAYS) + 1;
