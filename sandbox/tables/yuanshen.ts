import { ItemPosition as P } from '#game/items/ItemPosition';
import type { Rows } from './Tables';

/** Degrees of the primordial spirits' special pieces: 1000 x place + degree. */
export const rows: Rows = Object.fromEntries(
  Array.from({ length: 60 }, (_, i) => {
    const degree = 1 + (i % 10);
    const id = 1000 * (P.ITEMPOSITION_YUANSHENEQUIP1_SPE + 10 * Math.floor(i / 10)) + degree;
    return [id, { id, atk: 600 * degree, def: 600 * degree, life: 6000 * degree, attrvalue1: 50 * degree, attrvalue2: 50 * degree, attrvalue3: 50 * degree }];
  }),
);
