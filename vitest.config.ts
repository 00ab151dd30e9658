import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{engine,core,lander,code,layouts,modules,libs,sandbox,tools}/**/*.test.ts'],
    environment: 'node',
    // What a passing test says to the console helps nobody.
    silent: 'passed-only',
    testTimeout: 20_000,
  },
});
