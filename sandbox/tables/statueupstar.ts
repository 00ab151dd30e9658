/*
 * Computes each god beast's star rows, keyed by beast and star.
 */
import { beastItems, godBeasts, topBeastStar } from '../beasts';

/** Stars of god beasts. */
export const rows = Object.fromEntries(godBeasts.flatMap((_beast, i) => Array.from({ length: topBeastStar + 1 }, (_, star) => {
  const id = 100 * (i + 1) + star;
  const worth = 80 * (i + 1) * (star + 1);
  // Star 0 costs i + 1 tokens; star 3 costs 6 star items.
  return [id, { id, item: star ? beastItems.star : beastItems.token, num: star ? 2 * star : i + 1, atk: worth, def: worth, life: 10 * worth, statueatk: worth, ...(!i && { petrifaction: 50 * (star + 1) }) }];
})));
