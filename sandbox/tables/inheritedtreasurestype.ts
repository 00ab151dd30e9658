import type { heirlooms } from '#modules/fabao/heirlooms';
import { fragmentItem, heirloomFacts } from '../treasures';
import type { RowFor, Rows } from './Tables';

/** Heirlooms. */
export const rows: Rows<RowFor<typeof heirlooms>> = Object.fromEntries(heirloomFacts.map(([name], i) => [i + 1, { id: i + 1, name, item: fragmentItem(i + 1, 1) }]));
