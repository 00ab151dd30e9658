import type { titleStars } from '#game/actors/actorTables';
import { rows as titles, titleToken } from './title';
import type { RowFor, Rows } from './Tables';

const topStar = 5;
/** Makes up for tokens, two for each. */
const jade = 980_000_930;

/** Stars of the titles, by 10 x title + star. */
export const rows: Rows<RowFor<typeof titleStars>> = Object.fromEntries(Object.values(titles).flatMap((title) => Array.from({ length: topStar + 1 }, (_, star) => {
  const id = 10 * title.id + star;
  const worth = 25 * (star + 1);
  return [id, { id, needitem: titleToken(title.id), neednum: star + 1, replaceitem: jade, replacenum: 2, atk: worth, def: worth, life: 10 * worth }];
})));
