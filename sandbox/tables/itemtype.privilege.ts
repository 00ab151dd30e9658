/*
 * Holds the single row for the token that raises GM levels.
 */
import { numbers } from '#game/data/numbers';
import { type ItemRow, plain } from './itemtype';
import type { Rows } from './Tables';

/**
 * Takes the id right after the auction item, so it moves along with that number.
 */
export const gmToken = numbers.auction.item + 1;

/** What raises GM levels. */
export const rows: Rows<ItemRow> = {
  [gmToken]: plain(gmToken, 'Lệnh Bài GM', 5, String(gmToken), 'Giao lệnh bài để nâng đặc quyền GM. BOSS đôi khi đánh rơi, nạp Xu cũng được tặng.'),
};
