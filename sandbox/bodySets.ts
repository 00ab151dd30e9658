import { numbers } from '#game/data/numbers';

/** The set of a golden body's own pieces, by the body from 0 and their rank. */
export const bodySet = (body: number, rank: number): number => numbers.spirits.other + 10 * body + rank;
export const SET_SKILL = 7107;
/** The condition under which a body's step is reached: 20 of each. */
export const bodyCondition = (body: number, step: number): number => numbers.spirits.other + 50 + 10 * body + step;
