import { rareBeasts, shardOf } from '../rareBeasts';
import { rows as items } from './itemtype.kerun';
import type { Rows } from './Tables';

const common = new Set(rareBeasts.filter(({ group }) => group === 1).map(({ id }) => shardOf(id)));

/** Where to get what rare beasts need: from bosses, and shards of the common ones from wolves too. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map(Number).map((id) => [id, { id, linktype: common.has(id) ? '500|501|2' : '501|2' }]));
