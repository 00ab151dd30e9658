import { secondsToFirstStep } from './firstStep';

/** The same on a poor one. */
export const name = 'start-slow-s';
export const run = (): Promise<number> => secondsToFirstStep({ mbit: 1, roundTripMs: 200 });
