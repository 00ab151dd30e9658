import { ItemPosition as P } from '#game/items/ItemPosition';
import type { Rows } from './Tables';

/** Points a minute that worn mini beasts earn in the guild's corral. */
export const rows: Rows = { 1: { id: 1, pos: Array.from({ length: 18 }, (_, i) => P.ITEMPOSITION_MINIKERUN2_SPE1 + i).join('|'), foundation: 10, rankpoint: 5 } };
