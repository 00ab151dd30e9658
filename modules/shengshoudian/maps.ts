/*
 * Declares the temple's maps as one range, from SHENGSHOUDIANBOSS to SHENGSHOUDIANBOSS3.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isshengshoudian: bossMaps([[M.SHENGSHOUDIANBOSS, M.SHENGSHOUDIANBOSS3]], { isDuplicate: true, isHelperMap: true }) };
