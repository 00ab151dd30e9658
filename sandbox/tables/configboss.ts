import type { configboss } from '#game/actors/actorTables';
import type { MapFacts } from '../art/maps/makeMap';
import { rows as camps } from './monstersInMap';
import { rows as monsters } from './monstertype';
import type { RowFor, Rows } from './Tables';

/** Where bosses are found: 100000 x monster + map. */
export type BossRow = RowFor<typeof configboss> & {
  monsterid: number;
  posx: number;
  posy: number;
  /** Seconds after which he returns. */
  refreshtime: number;
};

export function rows(maps: MapFacts[]): Rows<BossRow> {
  const bosses = Object.values(camps(maps)).flat().filter(({ monster }) => monsters[monster].sort === 3);
  return Object.fromEntries(
    bosses.map(({ monster, mapid, x, y }) => {
      const id = 100_000 * monster + mapid;
      return [id, { id, monsterid: monster, refreshmap: mapid, posx: x, posy: y, refreshtime: 60, number: 101, funtag: 1 }];
    }),
  );
}
