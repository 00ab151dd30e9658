import { shardOf } from '../rareBeasts';
import type { Rows } from './Tables';

/** Rare beasts of the short sales: how many shards lie in each pack. */
export const rows: Rows = Object.fromEntries([105, 205].map((beast, i) => [i + 1, { id: i + 1, itemtype: shardOf(beast), itemnum: '1|2|3|4', opentype: 1 }]));
