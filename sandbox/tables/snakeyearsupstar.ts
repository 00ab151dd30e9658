/*
 * Makes the thirty star rows of the snake's line by formula, with keys that begin at 1.
 */
import { ItemResource } from '#game/items/ItemResource';
import type { snakeStars } from '#modules/snakeequip/snake';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

/** Stars of the snake's line. */
export const rows: Rows<RowFor<typeof snakeStars>> = Object.fromEntries(Array.from({ length: 30 }, (_, i) => {
  const id = i + 1;
  // Star 5 takes 5 items and 5000 emoney2, for 20000 life.
  return [id, { id, needitemtype1: growthItems.snake, needitemnum1: id, needitemtype2: ItemResource.SPECIAL_EMONEY2, needitemnum2: 1000 * id, atk: 400 * id, def: 400 * id, life: 4000 * id }];
}));
