import { monstertype } from '#game/actors/actorTables';
import { mapTable, monstersInMap, npcInMap } from '../mapTables';

/** Groups of places on a map. */
export const MapPlaces = { npcs: 0, transports: 1, monsters: 2 } as const;

export interface MapPlace {
  /** NPC, target map or monster type. */
  id: number;
  name: string;
  x: number;
  y: number;
  mapid: number;
  dir?: number;
  isGold?: boolean;
}

/** Everything worth a mark on a map, by group. */
export function placesOf(mapId: number): Readonly<Record<number, MapPlace[]>> {
  return {
    [MapPlaces.npcs]: (npcInMap.row(mapId) ?? []).filter((row) => !row.hideonmap && row.isprops !== 1)
      .map(({ id, name, posx, posy, dir }) => ({ id, name, x: posx, y: posy, mapid: mapId, dir })),
    [MapPlaces.transports]: (mapTable.row(mapId)?.transport ?? []).map(({ to, x, y }) => ({ id: to, name: mapTable.row(to)?.name ?? '', x, y, mapid: mapId })),
    [MapPlaces.monsters]: (monstersInMap.row(mapId) ?? [])
      .map(({ monster, x, y, isgold }) => ({ id: monster, name: monstertype.row(monster)?.name ?? '', x, y, mapid: mapId, isGold: !!isgold })),
  };
}
