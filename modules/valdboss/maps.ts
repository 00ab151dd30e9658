/*
 * Recognises Valdor's maps by one span of map ids.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isValdBossMap: bossMaps([[M.VALDBOSS_START, M.VALDBOSS_END]], { isDuplicate: true, isHelperMap: true }) };
