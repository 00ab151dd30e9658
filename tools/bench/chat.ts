import { byHand } from './byHand';

/** Time to add a line to the open large chat with 100 lines. */
export const name = 'chat';
export const run = (): Promise<number> => byHand('tools/bench/chatPage.ts', 200);
