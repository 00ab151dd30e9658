import { int64, name64, record, uint8 } from '#game/net/record';

/** MSG_OPENBAO, requests and answers alike. A request has three further values, all 0. */
export const OPENBOSSINFO = { QUERY_BOSSSTATES: 1, ENTERMAP: 2, LEAVEMAP: 3, QUERYBOSSHP: 4, QUERYRANKLIST: 5, QUERYTIMES: 6, CLEARSTATUS: 7 } as const;

/**
 * Act 1: the boss, whether he lives, and who has slain him last; a state that says nothing more; and when he comes next
 * (YYYYMMDDhhmmss).
 */
export const openBossState = record({ type: int64, isAlive: int64, name: name64, status: uint8, refreshTime: int64 });
