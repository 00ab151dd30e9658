/** Ends what hangs, sooner where somebody waits for it. How fast a machine is decides no test. */
export const testPatienceMs = process.env.CI ? 300_000 : 60_000;
