import { int8, list, record } from '#game/net/record';

export const RingAct = { query: 1, upStar: 2, cast: 3 } as const;

/** All parts that have grown; two bytes stand before them for nothing. */
export const ringParts = record({ reserved: int8, reserved2: int8, parts: list(int8, record({ part: int8, star: int8, castLev: int8 })) });
/** A part's new star, or how far it is cast now. */
export const ringLevel = record({ part: int8, level: int8 });
