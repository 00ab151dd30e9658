import { int32, int64, int8, name64, own, record, times, type ValueOf } from '#game/net/record';

/** MSG_CAMPWARFARE, requests and answers alike. */
export const CampAct = { state: 1, fighter: 2, enter: 3, leave: 4, settlement: 5, best: 6, prizes: 7, claim: 8, entries: 9 } as const;

/** Nothing but the act is used. */
export const campRequest = record({ act: int8, value1: int64, value2: int64, value3: int32, value4: int32 });
/** Act 1: the event's state and when that ends (YYYYMMDDhhmmss). */
export const campState = record({ state: int64, endsAt: own(int64) });
/** Act 2: the own camp, merit, and silver. */
export const campFighter = record({ camp: int64, merit: int64, silver: int64 });
/** Act 6: the best three, with id 0 for an empty place. */
export const campBest = times(3, record({ id: int64, name: name64, score: int64 }));
export type CampBest = ValueOf<typeof campBest>;
