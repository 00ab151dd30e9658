import { afterAll, TestRunner, vi } from 'vitest';

// Runs before each test file of the game. It has a game of its own, but for one worker alone, which would put all files into one.
const game = globalThis as { isTested?: boolean; __vitest_worker__?: { evaluatedModules: { clear(): void } } };
if (game.isTested) throw new Error('Tests need at least two workers: --maxWorkers=2');
game.isTested = true;

// Every file begins on the same noon: by the machine's own hour other events would run.
const { now } = performance;
const beginsAt = Date.UTC(2026, 2, 10, 5) - now.call(performance);
Date.now = () => beginsAt + now.call(performance);

// Node's own objects, the clock among them, are shared with the next file.
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// Node 20 never forgets the modules of the test runner. They know the file's tests, spies and scripts, and by them its whole game:
// 65 MB for each file, searched by every collection from then on. So the last file lets go of them when the next one begins.
const files = process as { leaveLast?: () => void };
files.leaveLast?.();
files.leaveLast = () => {
  game.__vitest_worker__?.evaluatedModules.clear();
  const suite: { file?: object; clear(): void } = TestRunner.getCurrentSuite();
  suite.file = undefined;
  suite.clear();
};
