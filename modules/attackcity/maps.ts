/*
 * Describes the map of the attack city, with both its options switched on.
 */
import { dungeonMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isAttackCityMap: dungeonMaps([M.ATTACKCITY_MAPID], { isNeedAotuFightMap: true, timeOverSuccussMap: true }) };
