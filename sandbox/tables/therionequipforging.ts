import type { holyBeastForging } from '#game/items/itemSums';
import { ItemPosition as P } from '#game/items/ItemPosition';
import type { RowFor, Rows } from './Tables';

/** Growth of the holy beasts' places: 100000 x kind (1 stars, 2 totem) + 100 x place + level. */
export const rows: Rows<RowFor<typeof holyBeastForging>> = Object.fromEntries(
  [1, 2].flatMap((kind) => Array.from({ length: 60 }, (_, i) => {
    const level = 1 + (i % 10);
    const id = 100_000 * kind + 100 * (P.ITEMPOSITION_THERIONEQUIPB + Math.floor(i / 10)) + level;
    return [id, { id, atk: 500 * kind * level, def: 500 * kind * level, life: 5000 * kind * level }];
  })),
);
