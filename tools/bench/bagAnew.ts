import { byHand } from './byHand';

/** Time to open the full bag for the first time, when its window has yet to be made. */
export const name = 'bag-anew';
export const run = (): Promise<number> => byHand('tools/bench/bagPage.ts', 60, true);
