/*
 * Defines the field boss maps as two id ranges, with the span from MAPID_ACTIVITY_WILDERNESSBOSSB
 * to MAPID_ACTIVITY_WILDERNESSBOSSE left out.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = {
  isWildBossMap: bossMaps(
    [
      [M.WILDBOSS_START, M.MAPID_ACTIVITY_WILDERNESSBOSSB - 1],
      [M.MAPID_ACTIVITY_WILDERNESSBOSSE + 1, M.WILDBOSS_END],
    ],
    { isHelperMap: true },
  ),
};
