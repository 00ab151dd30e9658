import { treasureItems } from '../treasures';
import { rows as items } from './itemtype.fabao';
import type { Rows } from './Tables';

/** Where to get what treasures need: from bosses; what raises them from wolves too. */
export const rows: Rows = Object.fromEntries(Object.keys(items).map(Number).map((id) => [id, { id, linktype: id === treasureItems.level ? '500|501|2' : '501|2' }]));
