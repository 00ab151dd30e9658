import { secondsToFirstStep } from './firstStep';

/** From the first request to the first step on the map, on a usual line. */
export const name = 'start-s';
export const run = (): Promise<number> => secondsToFirstStep({ mbit: 20, roundTripMs: 40 });
