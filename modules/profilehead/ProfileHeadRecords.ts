import { int32, int64, int8, list, record, times, uint16 } from '#game/net/record';

/** Requests and answers of `MSG_PROFILEHEAD`. */
export const HeadAct = { query: 1, raise: 2, use: 3 } as const;

export const headRequest = record({ act: int8, look: int64, data2: int64, data3: int64 });
const look = { id: uint16, lev: int32 };
/** Two values without meaning, the looks that the player has, and those of each kind that he uses: avatar, frame, chat frame. */
export const headsAnswer = record({ unused1: uint16, unused2: int32, looks: list(uint16, record(look)), used: times(3, uint16) });
export const raisedAnswer = record(look);
export const usedAnswer = record({ id: uint16, value: int32 });
