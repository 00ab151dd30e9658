/*
 * Gathers from the tables what a map has to show: people, gates and monster camps, all in one
 * shape. A map without rows gives empty lists.
 */
import { monstertype } from '#game/actors/actorTables';
import { mapTable, monstersInMap, npcInMap } from '#game/map/mapTables';

export interface MapPlace {
  /** NPC, target map or monster type. */
  id: number;
  name: string;
  x: number;
  y: number;
  /**
   * The map on which the place lies. For a gate this differs from `id`, which is the map it leads
   * to.
   */
  mapid: number;
  isNpc?: boolean;
  isGold?: boolean;
}

/** Everything worth a mark on a map. */
export function placesOf(mapId: number): { npcs: MapPlace[]; transports: MapPlace[]; monsters: MapPlace[] } {
  // People hidden on the map or marked as props are left out; a target or monster without a row
  // gets an empty name.
  return {
    npcs: (npcInMap.row(mapId) ?? []).filter((row) => !row.hideonmap && row.isprops !== 1)
      .map(({ id, name, posx, posy }) => ({ id, name, x: posx, y: posy, mapid: mapId, isNpc: true })),
    transports: (mapTable.row(mapId)?.transport ?? []).map(({ to, x, y }) => ({ id: to, name: mapTable.row(to)?.name ?? '', x, y, mapid: mapId })),
    monsters: (monstersInMap.row(mapId) ?? [])
      .map(({ monster, x, y, isgold }) => ({ id: monster, name: monstertype.row(monster)?.name ?? '', x, y, mapid: mapId, isGold: !!isgold })),
  };
}
