import type { Companion } from '../summons';

/** Called by a mount. */
export const companion: Companion = { times: 17, strikes: { 2153: { casts: [[787, 2154]] } } };
