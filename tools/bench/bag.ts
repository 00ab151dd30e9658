import { byHand } from './byHand';

/** Time to open the full bag. */
export const name = 'bag';
export const run = (): Promise<number> => byHand('tools/bench/bagPage.ts', 60);
