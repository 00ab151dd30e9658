import type { configboss } from '#game/actors/actorTables';
import type { MapFacts } from '../art/maps/makeMap';
import { groundOf } from '../maps';
import { rows as camps } from './monstersInMap';
import { rows as monsters } from './monstertype';
import type { RowFor, Rows } from './Tables';

/** Where bosses are found: 100000 x monster + map. */
export type BossRow = RowFor<typeof configboss> & {
  monsterid: number;
  posx: number;
  posy: number;
  /** Seconds after which the boss returns. */
  refreshtime: number;
};

/** A layer of a family: its name, the level from which it is open, and who lives on each of its maps. */
export interface Layer {
  name: string;
  level: number;
  maps: readonly (readonly [map: number, ...bosses: number[]])[];
}

/** Where the bosses of a map stand, by their place among them: in camps that can be reached on foot. */
export function campOf(grounds: MapFacts[], map: number, n: number): { posx: number; posy: number } {
  const ground = groundOf(map);
  const { camps: places, spawn } = grounds.find(({ id }) => id === ground)!;
  const open = places.filter(({ region }) => region === spawn.region);
  const { column, row } = open[(n + 1) % open.length];
  return { posx: column, posy: row };
}

/**
 * Rows of a family in a file of its own (`configboss.kerun.ts`): `special` says what is different about one.
 */
export function family(grounds: MapFacts[], layers: readonly Layer[], refreshtime: number, special: (boss: number, layer: Layer, place: { map: number; onMap: number }) => Partial<BossRow>): Rows<BossRow> {
  const all = layers.flatMap((layer, i) => layer.maps.flatMap(([map, ...bosses], onMap) => bosses.map((monster, n): BossRow => ({
    id: monster, monsterid: monster, refreshmap: map, ...campOf(grounds, map, n), number: 100 * (i + 1) + n + 1, conditiontype: 17, conditionparam: layer.level,
    bubbledesc: layer.name, tag: layer.level, funtag: 0, bomb: i + 1, across: 0, refreshtime, ...special(monster, layer, { map, onMap }),
  }))));
  return Object.fromEntries(all.map((row) => [row.id, row]));
}

export function rows(maps: MapFacts[]): Rows<BossRow> {
  const bosses = Object.values(camps(maps)).flat().filter(({ monster }) => monsters[monster]?.sort === 3);
  return Object.fromEntries(
    bosses.map(({ monster, mapid, x, y }) => {
      const id = 100_000 * monster + mapid;
      return [id, { id, monsterid: monster, refreshmap: mapid, posx: x, posy: y, refreshtime: 60, number: 101, funtag: 1 }];
    }),
  );
}
