/*
 * Builds the check for the boss's map, with isShowAllMap off.
 */
import { eventMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isOpenbaoMap: eventMaps([M.OPENBAO_MAP], { isShowAllMap: false }) };
