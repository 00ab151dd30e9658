/*
 * Describes the war's map, where region 12 belongs to camp 1 and region 11 to camp 2.
 */
import { eventMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isinCampWarfareMap: eventMaps([M.CAMPWARFARE_MAP], { isWarMap: true, pk: 4, camps: { 12: 1, 11: 2 } }) };
