/*
 * Recognises Kerun boss maps by their range of map ids.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isKRBossMap: bossMaps([[M.KERUNBOSSMAP_START, M.KERUNBOSSMAP_END]], { isDuplicate: true, isHelperMap: true }) };
