import { availableParallelism } from 'node:os';
import { defineConfig, type Plugin } from 'vitest/config';
import { early } from './tools/testOrder.ts';
import { testPatienceMs } from './tools/testPatience.ts';

// Wherever the machine stands.
process.env.TZ = 'UTC';

const patience = {
  testTimeout: testPatienceMs,
  hookTimeout: 600_000,
};

/** Whoever lists files by `import.meta.glob` has to find new ones: vitest keeps what it has translated, and sees such lists only where no type stands behind them. */
const freshLists: Plugin = {
  name: 'fresh-lists',
  configureVitest: ({ experimental_defineCacheKeyGenerator: keepBy }) =>
    keepBy(({ sourceCode }) => (sourceCode.includes('import.meta.glob<') ? false : undefined)),
};

export default defineConfig({
  test: {
    globalSetup: 'tools/layouts/beforeTests.ts',
    // What a passing test says to the console helps nobody.
    silent: 'passed-only',
    // Machines show cores that they do not give; more workers would only take each other's time and memory.
    maxWorkers: Math.max(2, Math.min(8, availableParallelism())),
    // Another project's files would come last. It reads all sources once more: not while everybody waits for the first ones.
    sequence: {
      sequencer: early(
        40,
        'tools/faults/faults',
        'tests/screens',
        'tests/game/openWindows',
        'tests/game/newDay',
        'tests/game/',
      ),
    },
    // What passed files leave behind in a process. It counts here alone, not in a project.
    vmMemoryLimit: '1200MB',
    // What was translated for one project serves the other one, and the next run.
    experimental: { fsModuleCache: true },
    projects: [
      {
        plugins: [freshLists],
        test: {
          ...patience,
          name: 'game',
          include: ['{boot,engine,core,lander,code,layouts,modules,libs,sandbox,tests/{game,screens}}/**/*.test.ts'],
          // Each file has a game of its own, but no process: starting one and reading all sources anew took most of the time.
          pool: 'vmForks',
          setupFiles: 'tools/testFile.ts',
          execArgv: ['--max-semi-space-size=64', '--import', './tools/giveWay.mjs', '--import', './tools/testModules.mjs'],
        },
      },
      // The bundler does not run in a context of its own.
      {
        plugins: [freshLists],
        test: { ...patience, name: 'tools', include: ['tools/**/*.test.ts'], pool: 'forks', execArgv: ['--import', './tools/giveWay.mjs'] },
      },
    ],
  },
});
