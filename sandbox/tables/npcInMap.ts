import type { NpcInMapRow } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { rows as npcs } from './npc';
import type { Rows } from './Tables';

/** People who stand on a map by themselves, by map: the server does not tell of them. */
export function rows(maps: MapFacts[]): Rows<NpcInMapRow[]> {
  const byMap: Record<number, NpcInMapRow[]> = {};
  for (const { id, name, mapid, posx, posy, dir } of Object.values(npcs(maps))) (byMap[mapid] ??= []).push({ id, name, mapid, posx, posy, dir });
  return byMap;
}
