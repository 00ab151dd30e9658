/*
 * Gives status 779 figure 5000 and pairs it with 4039.
 */
import type { Companion } from '../summons';

export const companion: Companion = { times: 16, figures: { 779: 5000 }, strikes: { 4040: { casts: [[779, 4039]], aims: 'named' } } };
