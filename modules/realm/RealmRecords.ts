import { int32, int64, record, times, uint32 } from '#game/net/record';

/** Requests and answers of `MSG_MOXIULEVEL`. The server tells of `level` and `passed` unasked as well. */
export const RealmAct = { query: 1, task: 2, level: 3, passed: 4, allPassed: 5, pellets: 6, eat: 7, claimed: 8, eatOther: 9, enter: 10 } as const;

const standing = { level: uint32, /** A bit for each task that was handed in. */ taskMask: uint32 };
/** `openTime`: the day on which the level's tasks have opened, YYMMDD. */
export const realmState = record({ ...standing, openTime: uint32 });
export const realmLevel = record(standing);
/** How many players have passed a task, by 10 x level + task. */
export const passedCount = record({ key: uint32, count: uint32 });
export const pelletCounts = record({ realm: uint32, sky: uint32, through: uint32 });
/** The combat power at which each of the level's tasks was handed in. */
export const claimedPowers = times(4, int64);
/** `type`: 1 sky, 2 through. */
export const otherPellets = record({ type: int32, count: int32 });
