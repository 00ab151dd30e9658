import { int8, list, record, uint16 } from '#game/net/record';

/** Query, a spirit's next degree, turning into one. Answers have the number of their question. */
export const SpiritAct = { query: 1, star: 2, illusion: 3 } as const;

/** Each spirit is known by the place of its core. */
export const spiritStates = record({ reserved: uint16, spirits: list(uint16, record({ type: uint16, degree: uint16, isIllusion: int8 })) });
/** A spirit's new degree; or 1 for the one that the player is now, 0 when he is himself again. */
export const spiritValue = record({ type: uint16, value: uint16 });
