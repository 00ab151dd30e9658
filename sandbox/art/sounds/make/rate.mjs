/** Samples a second. */
export const RATE = 24000;
