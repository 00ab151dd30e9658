/*
 * Makes 31 rows for each card, from star 0 to star 30, whose costs and strength follow from its
 * book and its place in it.
 */
import type { cardStars } from '#modules/mountseacard/cards';
import { mountainSeaCards, PER_BOOK } from '../mountainSeaCards';
import { mountainSeaItems, worthOfBook } from './itemtype.mountainsea';
import type { RowFor, Rows } from './Tables';

/**
 * Each card has a hundred ids to itself, so this must stay below 100 or the next card's rows are
 * overwritten.
 */
const MAXSTAR = 30;

/** Stars of the cards, the better ones of a book worth more. */
export const rows: Rows<RowFor<typeof cardStars>> = Object.fromEntries(mountainSeaCards.flatMap((_, i) => Array.from({ length: MAXSTAR + 1 }, (_star, star) => {
  const book = Math.floor(i / PER_BOOK);
  // The first card at star 3 has id 103 and is worth 60 * worthOfBook(0) * 1 * 4.
  const [id, worth] = [100 * (i + 1) + star, 60 * worthOfBook(book) * (1 + (i % PER_BOOK)) * (star + 1)];
  return [id, { id, needitem: mountainSeaItems.stones + book, needitemnum: 1 + Math.floor(star / 2), replaceitem: mountainSeaItems.jade, replaceitemnum: 2 * worthOfBook(book), atk: worth, def: worth, life: 10 * worth }];
})));
