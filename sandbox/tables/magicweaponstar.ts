/*
 * Builds the star rows of all treasures but the first, which yields an empty list.
 */
import type { treasureStars } from '#game/looks/treasures';
import { starItemOf, treasureFacts, TREASURE_STARS } from '../treasures';
import type { RowFor, Rows } from './Tables';

/** Stars of further treasures; the first one wins it. */
export const rows: Rows<RowFor<typeof treasureStars>> = Object.fromEntries(treasureFacts.flatMap((_treasure, i) => (i ? Array.from({ length: TREASURE_STARS }, (_, n): [number, RowFor<typeof treasureStars>] => {
  const [treasure, star] = [i + 1, n + 1];
  const id = 1000 * treasure + star;
  // Grows with both treasure and star: the second treasure at star 3 has id 2003, 750 attack and
  // defence, and 7500 life.
  const worth = 250 * i * star;
  return [id, { id, itemtype: starItemOf(treasure), itemnum: star, atk: worth, def: worth, life: 10 * worth }];
}) : [])));
