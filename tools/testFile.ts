import { afterAll, vi } from 'vitest';

// Runs before each test file of the game. It has a game of its own, but for one worker alone, which would put all files into one.
const game = globalThis as { isTested?: boolean };
if (game.isTested) throw new Error('Tests need at least two workers: --maxWorkers=2');
game.isTested = true;

// Node's own objects, the clock among them, are shared with the next file.
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
