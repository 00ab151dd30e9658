/*
 * Leaves the whole table to madeByRank, given this line's name.
 */
import { madeByRank } from '../madeGear';

export const rows = madeByRank('isValdorEquip', 101);
