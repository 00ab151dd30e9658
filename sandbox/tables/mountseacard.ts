/*
 * Numbers the cards from 1 in list order and puts each run of PER_BOOK cards into one book, where
 * `color` starts again at 3.
 */
import type { handbook } from '#modules/mountseacard/cards';
import { mountainSeaCards, PER_BOOK } from '../mountainSeaCards';
import type { RowFor, Rows } from './Tables';

export const rows: Rows<RowFor<typeof handbook.rows>> = Object.fromEntries(mountainSeaCards.map(([name], i) => {
  const [id, type] = [i + 1, 1 + Math.floor(i / PER_BOOK)];
  return [id, { id, type, name, color: 3 + (i % PER_BOOK), picture: String(id) }];
}));
