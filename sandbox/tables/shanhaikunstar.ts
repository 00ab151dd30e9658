import { ItemResource } from '#game/items/ItemResource';
import type { kunSteps } from '#modules/shanhaijukun/kun';
import { mountainSeaItems } from './itemtype.mountainsea';
import type { RowFor, Rows } from './Tables';

const LEVELS = 20;

/** Steps of the Kun: half of each meal is money. Every star adds the same. */
export const rows: Rows<RowFor<typeof kunSteps>> = Object.fromEntries(Array.from({ length: 10 * LEVELS }, (_, i) => {
  const id = i + 1;
  return [id, { id, needitem: ItemResource.SPECIAL_EMONEY2, needitemnum: 500 * Math.ceil(id / 10), needitem2: mountainSeaItems.meal, needitemnum2: Math.ceil(id / 10), atk: 400, def: 400, life: 4000 }];
}));
