import { int32, list, record } from '#game/net/record';

/** Answers have the numbers of their questions. */
export const cardActionEnum = { HANDBOOKACT_QUERY: 1, HANDBOOKACT_UPSTAR: 2 } as const;

/** `data` 1: another item may stand in for missing stones. */
export const cardAsked = record({ id: int32, data: int32 });
export const cardStar = record({ id: int32, star: int32 });
export const allCards = list(int32, cardStar);
