import { int32, int64, list, record, uint16 } from '#game/net/record';

/** Pieces that come at their time, which is YYYYMMDDhhmmss. */
export const timedPieces = list(uint16, record({ position: uint16, downTime: int64, itemType: int32 }));
