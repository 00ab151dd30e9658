import { elements, type pillStars } from '#modules/legendpill/pills';
import { materialOf, RANKS } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/** Stars of the legend's elements, raised with what raises their gear. */
export const rows: Rows<RowFor<typeof pillStars>> = Object.fromEntries(elements.flatMap(({ id: element, line }) => Array.from({ length: RANKS }, (_, i) => {
  const id = 100 * element + i + 1;
  const worth = 300 * (i + 1) * (i + 2);
  return [id, { id, needitem: materialOf(line, 0), neednum: 10 * (i + 1), atk: worth, def: worth, life: 10 * worth }];
})));
