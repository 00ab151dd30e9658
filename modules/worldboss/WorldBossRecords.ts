import { int64, record, uint8 } from '#game/net/record';

/** MSG_WORLDBOSS, requests and answers alike. A request is its act alone. */
export const WorldBossAct = { state: 1, join: 2, result: 2, figures: 3, bosses: 4, life: 6, claim: 8 } as const;

/** Act 1: the event's state, and when that ends (YYYYMMDDhhmmss). */
export const worldBossState = record({ state: int64, endsAt: int64 });
/** Act 2: what the player has done by the end, and his place, 0 for none. */
export const worldBossResult = record({ damage: int64, rank: int64 });
/** Act 3: the points of the day, and how many of their prizes are taken. */
export const worldBossFigures = record({ points: int64, taken: uint8 });
