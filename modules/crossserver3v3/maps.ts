/*
 * Marks the arena's map by duelMaps, with isDuelMap off.
 */
import { duelMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isCrossserver3v3Map: duelMaps([M.CROSSSERVER3V3], { isDuelMap: false }) };
