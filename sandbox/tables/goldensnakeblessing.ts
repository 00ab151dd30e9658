import type { snakeBlessings } from '#game/items/lineTables';
import { snakeCondition } from './conditionalunlocking.snake';
import { growthItems } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

/** So many levels ask for the same page of gear. */
const PER_PAGE = 2;

/** Blessings of the snake's year: 100 x blessing + level. */
export const rows: Rows<RowFor<typeof snakeBlessings>> = Object.fromEntries([1, 2].flatMap((kind) => Array.from({ length: 10 }, (_, i) => {
  const id = 100 * kind + i + 1;
  return [id, { id, needitemtype: growthItems.snake, needitemnum: 5 * (i + 1), conditiontype: snakeCondition(Math.floor(i / PER_PAGE)), effectvalue: 500 * (i + 1) }];
})));
