import { untilFirstStep } from './firstStep';

/** Everything until the first step on the map. */
export const name = 'fetched-mb';
export const run = async (): Promise<number> => (await untilFirstStep()).all / 1024 / 1024;
