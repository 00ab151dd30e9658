import type { Companion } from '../summons';

/** Called by a mount, which lights up. */
export const companion: Companion = { times: 18, strikes: { 2159: { casts: [[788, 2160]], lightsMount: true } } };
