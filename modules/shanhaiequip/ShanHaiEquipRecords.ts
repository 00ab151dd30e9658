import { type Field, int32, list, record, tail, uint32 } from '#game/net/record';

/** The answers have the numbers of their questions. What has been eaten comes with the first query. */
export const ShanHaiAct = { query: 1, turn: 2, turnBack: 3, pills: 4, eat: 5 } as const;

/** Requests leave out what is 0. */
const unlessZero = (field: Field<number>): Field<number> => ({ ...tail(field), write: (body, value) => { if (value) field.write(body, value); } });

/** A shape, by its row of `makeovertype`. */
export const shapeAsked = unlessZero(uint32);
/** Pills by their number, from 1. */
export const pillsAsked = record({ reserved: uint32, type: unlessZero(int32), count: unlessZero(int32) });
/** How many of each have been eaten by now. */
export const pillsEaten = record({ reserved: uint32, pills: list(int32, record({ type: int32, eaten: int32 })) });
