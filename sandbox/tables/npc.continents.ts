/*
 * Places the doorkeepers relative to the spawn of their ground, so they move along when that
 * moves.
 */
import type { MapFacts } from '../art/maps/makeMap';
import { doorkeepers, mountainSea } from '../continents';
import { groundOf } from '../maps';
import type { NpcRow } from './npc';
import type { Rows } from './Tables';

/** Who keeps the doors of the mountain sea. */
export function rows(maps: MapFacts[]): Rows<NpcRow> {
  // The ground must be among `maps`, otherwise reading `spawn` throws.
  const { spawn } = maps.find(({ id }) => id === groundOf(mountainSea.map))!;
  return Object.fromEntries(doorkeepers.map(([id, name, rid, right, down, talk]) => {
    const [posx, posy] = [spawn.column + right, spawn.row + down];
    // `trackpos` holds both coordinates in one number: column 26 and row 72 give 26072.
    return [id, { id, name, rid, mapid: mountainSea.map, posx, posy, trackpos: 1000 * posx + posy, talk }];
  }));
}
