/*
 * Registers a single map under isWorldBossMap, with the three flags given to eventMaps.
 */
import { eventMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isWorldBossMap: eventMaps([M.WODLRBOSS_MAP], { isFightBossMap: true, isHelperMap: true, isShowAllMap: false }) };
