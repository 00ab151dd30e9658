import { defineConfig } from 'vitest/config';

// The built game in a real browser, one file after the other: they share one host.
export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    environment: 'node',
    fileParallelism: false,
    testTimeout: 180_000,
    hookTimeout: 180_000,
  },
});
