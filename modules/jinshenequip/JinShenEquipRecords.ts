import { list, record, times, uint16 } from '#game/net/record';

/** Query, a body's next level, a place's next star, pellets eaten, eating one. Answers have the number of their question. */
export const BodyAct = { query: 1, level: 2, star: 3, pellets: 4, eat: 5 } as const;

/** The levels of the four bodies, and the stars of their places. */
export const bodyStates = record({ levels: times(4, uint16), places: list(uint16, record({ position: uint16, star: uint16 })) });
export const bodyPellets = times(4, uint16);
/** A body from 1, or a place, and its new value. */
export const bodyValue = record({ id: uint16, value: uint16 });
