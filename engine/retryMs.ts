/** When to ask again for art that did not come: soon after lines and servers are back, and seldom for what nobody has. */
export const retryMs = (failures: number): number => Math.min(3_000 * 2 ** failures, 3_600_000);
