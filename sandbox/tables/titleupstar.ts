import { PropertyEnum as P } from '#game/data/PropertyEnum';
import type { titleStars } from '#game/actors/actorTables';
import { rows as titles, titleToken } from './title';
import type { RowFor, Rows } from './Tables';

const topStar = 5;
/** Makes up for tokens, two for each. */
const jade = 980_000_930;

/** What titles of the later kinds give besides, in hundredths of a percent. */
const special = (type: number, star: number): object => (type > 3 ? { attribtype1: P.PROPERTY_ATK_PER, attribvalue1: 10 * (star + 1) } : {});

/** Stars of the titles, by 10 x title + star. */
export const rows: Rows<RowFor<typeof titleStars>> = Object.fromEntries(Object.values(titles).flatMap((title) => Array.from({ length: topStar + 1 }, (_, star) => {
  const id = 10 * title.id + star;
  const worth = 25 * (star + 1);
  return [id, { id, needitem: titleToken(title.id), neednum: star + 1, replaceitem: jade, replacenum: 2, atk: worth, def: worth, life: 10 * worth, score: 2 * (star + 1), ...special(title.type ?? 1, star) }];
})));
