/*
 * Gives each boss of five families a row with three sets of rewards, keyed by family and place.
 */
import type { firstKills } from '#modules/firstkillboss/firstKills';
import type { MapFacts } from '../art/maps/makeMap';
import { rareLand, realmLand, swordTemple, valdorLand } from '../bossFamilies';
import { rows as kerun } from './configboss.kerun';
import type { RowFor, Rows } from './Tables';

const stone = 980_000_715;

/** Every boss of five families. */
export function rows(grounds: MapFacts[]): Rows<RowFor<typeof firstKills>> {
  // The last family comes from a table built out of the grounds, whose keys are strings and must
  // become numbers again.
  const families = [...[swordTemple, realmLand, rareLand, valdorLand].map((layers) => layers.flatMap(({ bosses }) => bosses.map(({ id }) => id))), Object.keys(kerun(grounds)).map(Number)];
  return Object.fromEntries(families.flatMap((bosses, i) => bosses.map((bossid, n) => {
    // The third boss of the second family gets id 203, with 7 stones in items and 24 in items1.
    const id = 100 * (i + 1) + n + 1;
    return [id, { id, bossid, items: `${stone}*${5 + n},960000010*1`, items1: `960000012*1,${stone}*${20 + 2 * n}`, items2: `${stone}*3` }];
  })));
}
