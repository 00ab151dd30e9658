import { byHand } from './byHand';

/** Time to move over a full page of the bag, a tip at each cell. */
export const name = 'tip';
export const run = (): Promise<number> => byHand('tools/bench/tipPage.ts', 30);
