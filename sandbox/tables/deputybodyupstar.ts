import { ItemPosition as P } from '#game/items/ItemPosition';
import type { Rows } from './Tables';

/** Stars of the golden bodies' places: 100 x place + star. */
export const rows: Rows = Object.fromEntries(
  Array.from({ length: 4 * 12 * 15 }, (_, i) => {
    const star = 1 + (i % 15);
    const place = Math.floor(i / 15);
    const id = 100 * (P.ITEMPOSITION_DEPUTYBODYEQUIPB + 16 * Math.floor(place / 12) + (place % 12)) + star;
    return [id, { id, atk: 200 * star, def: 100 * star, life: 2000 * star, maxstar: 15 }];
  }),
);
