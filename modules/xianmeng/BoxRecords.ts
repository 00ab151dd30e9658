import { int32, record } from '#game/net/record';

/** Signing in for the guild. The player's own state comes as a generic answer. */
export const SignAct = { count: 30, sign: 31, award: 32 } as const;
/** Boxes that open with time, sooner with help. What becomes of them comes as generic answers and texts. */
export const BoxAct = { start: 40, invite: 41, help: 42, award: 43, journal: 44 } as const;

/** How many of the guild have signed in today. */
export const signCount = record({ gangSginNum: int32 });

/** First field of a text about boxes, "<" between its fields; the others tell who has helped. */
export const BoxText = { state: 1, invitation: 2, withdrawn: 7, helpers: 8 } as const;
/** First value of an answer about boxes. */
export const BoxEvent = { invited: 2, helped: 3, opening: 4, taken: 5 } as const;
