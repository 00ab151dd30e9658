/*
 * Lists the doorkeepers of `npc.continents` under their one map, with only the fields picked here;
 * `dir` stays undefined, since those rows set none.
 */
import type { NpcInMapRow } from '#game/map/mapTables';
import type { MapFacts } from '../art/maps/makeMap';
import { mountainSea } from '../continents';
import { rows as people } from './npc.continents';
import type { Rows } from './Tables';

export const rows = (maps: MapFacts[]): Rows<NpcInMapRow[]> => ({ [mountainSea.map]: Object.values(people(maps)).map(({ id, name, mapid, posx, posy, dir }) => ({ id, name, mapid, posx, posy, dir })) });
