/*
 * Makes eight doubled offers with `doubledOffers`, their products running from 731 to 738.
 */
import { doubledOffers } from './doublerecharge';

export const rows = doubledOffers([1, 2, 5, 10, 20, 50, 100, 200], 731);
