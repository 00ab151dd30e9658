/*
 * Derives the figure from the status value: 250,000,000 gives 80302.
 */
import type { Companion } from '../summons';

export const companion: Companion = { times: 21, figures: { 703: (value) => 80300 + Math.floor(value / 100_000_000) } };
