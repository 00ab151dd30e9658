/*
 * Describes the wilderness boss maps: they count as dungeon and helper maps and close at night.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = {
  isDaHuangBossMap: bossMaps([[M.MAPID_ACTIVITY_WILDERNESSBOSSB, M.MAPID_ACTIVITY_WILDERNESSBOSSE]], {
    isDuplicate: true,
    isHelperMap: true,
    closesAtNight: true,
  }),
};
