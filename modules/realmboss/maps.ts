/*
 * Recognises the realm land's maps by their range of ids.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isRealmBossMap: bossMaps([[M.REALMBOSS_START, M.REALMBOSS_END]], { isDuplicate: true, isHelperMap: true }) };
