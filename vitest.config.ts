import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{engine,core,lander,code,layouts,modules,libs,sandbox,tools}/**/*.test.ts'],
    environment: 'node',
    testTimeout: 20_000,
  },
});
