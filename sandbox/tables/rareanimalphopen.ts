import { shardOf } from '../rareBeasts';
import type { Rows } from './Tables';

/** The rare beasts of the short sales, in their order. */
export const beastsOnSale = [105, 104] as const;

/** How many shards lie in each pack. Who comes second is told behind the one before him: kind 2. */
export const rows: Rows = Object.fromEntries(beastsOnSale.map((beast, i) => [i + 1, { id: i + 1, itemtype: shardOf(beast), itemnum: '1|2|3|4', opentype: i + 1 }]));
