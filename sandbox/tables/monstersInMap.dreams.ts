import type { MapFacts } from '../art/maps/makeMap';
import { rows as bosses } from './configboss.dreams';
import type { Camp } from './monstersInMap';
import type { Rows } from './Tables';

/** Where the bosses of the dreams stand on their maps. They come and go by rules of their own, so none is set up here. */
export function rows(maps: MapFacts[]): Rows<Camp[]> {
  const camps: Record<number, Camp[]> = {};
  for (const { monsterid, refreshmap = 0, posx, posy } of Object.values(bosses(maps))) (camps[refreshmap] ??= []).push({ monster: monsterid, mapid: refreshmap, x: posx, y: posy, radius: 2, count: 0 });
  return camps;
}
