import { int32, int8, list, record, tail, uint16, uint8 } from '#game/net/record';

/** Requests and answers of `MSG_ATTACKCITY`; the server tells of progress unasked as well. */
export const CityAct = { query: 1, chapter: 2, stage: 3, changed: 4 } as const;

/** A query ends with its act. */
export const cityRequest = record({ act: int8, number: tail(int8) });

/** How far the player is, and what has grown at the stages behind him. */
export const cityProgress = record({
  cleared: uint16,
  /** Minutes in which a stage's prize grows by one unit, and how many it holds. */
  minutes: uint16,
  most: uint16,
  grown: list(uint8, record({ stage: uint8, units: uint16 })),
});

/** The chapter or stage that was claimed. */
export const cityClaimed = int32;
