import { defineConfig } from 'vitest/config';
import { early } from './tools/testOrder.ts';

// Wherever the machine stands.
process.env.TZ = 'UTC';

// The built game in a real browser. Much of it is waiting for the game's own clocks, so some files run side by side.
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    environment: 'node',
    silent: 'passed-only',
    globalSetup: 'tests/browser/prepare.ts',
    maxWorkers: 4,
    // The host's programs are read once by each process, not for each file.
    isolate: false,
    // What was translated serves the next run.
    experimental: { fsModuleCache: true },
    // The longest first: the hour takes half of the run.
    sequence: { sequencer: early(0, ...['hour', 'publisher', 'absence', 'faults', 'creation', 'road', 'ways'].map((name) => `tests/browser/${name}`)) },
    // How long it takes is the machine's matter: these only end what hangs.
    testTimeout: 900_000,
    hookTimeout: 900_000,
  },
});
