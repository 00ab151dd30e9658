import { highestRank } from './itemtype.gear';
import type { Rows } from './Tables';

export interface MeltingRow {
  id: number;
  item1: number;
  num1: number;
}

/** What a resolved piece turns into, by the `resolveid` of its type: for body gear its rank. */
export const rows: Rows<MeltingRow> = Object.fromEntries(Array.from({ length: highestRank }, (_, i) => [i + 1, { id: i + 1, item1: 980000715, num1: 2 + 2 * (i + 1) }]));
