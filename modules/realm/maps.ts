/*
 * Enters the tribulation's map among the dungeon maps, as isTribulationMap.
 */
import { dungeonMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isTribulationMap: dungeonMaps([M.REALMDUJIEMAP], { timeOverSuccussMap: true }) };
