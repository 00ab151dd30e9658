import { untilFirstStep } from './firstStep';

/** Scripts until the first step on the map, compressed. */
export const name = 'scripts-kb';
export const run = async (): Promise<number> => (await untilFirstStep()).scripts / 1024;
