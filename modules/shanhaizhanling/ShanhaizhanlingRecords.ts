/*
 * Acts and records of the passes' messages; the order and width of the fields must match what the
 * server writes and reads.
 */
import { flag8, int64, int8, list, record } from '#game/net/record';

export const PassAct = { query: 1, take: 2, takeAll: 3, open: 4, buyProgress: 5 } as const;

/** `side`: 0 for free gifts, 1 for those of the pass. */
export const giftAsked = record({ type: int64, side: int64, level: int64 });
export const passStates = list(int8, record({ type: int8, isOpen: flag8, free: int64, paid: int64 }));
/**
 * `mask` replaces the one kept for that side.
 */
export const giftTaken = record({ type: int64, side: int64, mask: int64, level: int64 });
export const allTaken = record({ type: int64, free: int64, paid: int64 });
