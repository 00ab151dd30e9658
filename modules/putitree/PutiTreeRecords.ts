import { int32, int64, int8, list, record } from '#game/net/record';

/** The tree is told when it is asked for; `water` says only that it has grown. */
export const TreeAct = { query: 1, water: 2, award: 3 } as const;

export const treeRecord = record({ level: int32, ripeAtMs: int64, prizes: list(int8, record({ item: int32, num: int32 })) });
