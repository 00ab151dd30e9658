import { numbersFrom } from '#engine/counts';

/** Starts a round of bottles; pays for all but its first; the goods that sell the latter. */
export const BOTTLE = 960_000_907;
export const SHOVEL = 960_000_908;
export const SHOVEL_GOODS = 79_600_009_080;
/** Bottles of a round, and prizes. */
export const BOTTLES = 8;

/** What is asked under `valdBottleMSG`; each answer brings the act, whether it was done, and the round's state. */
export const BottleAct = { FinishTask: 1, OpenTreasureBox: 2, Quit: 3 } as const;

/** Four bits for each bottle of a round's state: the prize that it held, from 1; 0 while it is closed. */
const SIZE = 16;
export const prizeIn = (state: number, position: number): number => Math.floor(state / SIZE ** (position - 1)) % SIZE;
export const withPrize = (state: number, position: number, prize: number): number => state + prize * SIZE ** (position - 1);

export const positions: readonly number[] = numbersFrom(1, BOTTLES);
export const openedOf = (state: number): number => positions.filter((position) => prizeIn(state, position)).length;

/** Shovels for the bottle that is opened as the nth of its round: the first is free, each further one takes one more. */
export const shovelsFor = (nth: number): number => nth - 1;
