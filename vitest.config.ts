import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{engine,core,lander,code,layouts,modules,libs,sandbox,tools}/**/*.test.ts'],
    environment: 'node',
    // What a passing test says to the console helps nobody.
    silent: 'passed-only',
    // Machines show cores that they do not give; more workers would only take each other's time and memory.
    maxWorkers: Math.min(8, availableParallelism()),
    // What was translated for one run serves the next one.
    experimental: { fsModuleCache: !process.env.CI },
    // These end what hangs, sooner where somebody waits for it. How fast a machine is decides no test.
    testTimeout: process.env.CI ? 300_000 : 60_000,
    hookTimeout: 300_000,
  },
});
