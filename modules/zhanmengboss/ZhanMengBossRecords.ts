import { int64, record } from '#game/net/record';

/** MSG_ZHANMENGBOSS, requests and answers alike. A request is its act alone. Act 3 tells how much life the boss has left. */
export const ZhanMengAct = { state: 1, life: 3, settlement: 4, enter: 5, leave: 6, firstGang: 7, hurtReduce: 8, gains: 9, score: 10, claim: 11 } as const;

/** Act 4: the player's final place, 0 for none, and what he has earned of item type 4. */
export const zhanMengSettlement = record({ rank: int64, earned: int64 });
/** Act 10: the player's points, and the number of the last prize for points that he has taken. */
export const zhanMengScore = record({ score: int64, taken: int64 });
