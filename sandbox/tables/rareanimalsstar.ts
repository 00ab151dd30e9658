/*
 * Makes the star rows of each rare beast, with stats that scale with colour, star and group, where
 * groups above 5 count as 5.
 */
import { BEAST_LEVELS, rareBeastItems, rareBeasts } from '../rareBeasts';

const STARS = 10;

/** Stars of rare beasts: after each tenth one they must break through. */
export const rows = Object.fromEntries(rareBeasts.flatMap(({ id: beast, color, group }) => Array.from({ length: STARS * BEAST_LEVELS + 1 }, (_, i) => {
  const star = i + 1;
  const worth = 25 * color * Math.min(group, 5) * star;
  // Star 1 also leaves 1 when divided by ten, so it is shut out; star 11 is the first to break
  // through.
  const isBroken = star > 1 && star % STARS === 1;
  const id = 1000 * beast + star;
  return [id, {
    id, maxprocess: 8 + 2 * star, upitem: rareBeastItems.star, upnum: 1 + Math.floor(star / STARS), atk: worth, def: worth, life: 10 * worth, animalatk: 2 * worth,
    ...(isBroken && { breakitem: rareBeastItems.breaking, breaknum: Math.floor(star / STARS) }),
  }];
})));
