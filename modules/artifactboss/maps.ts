/*
 * Names the two ranges of map ids that count as artifact boss maps, with shared flags.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = {
  isArtifactBossMap: bossMaps(
    [
      [M.RAREBOSSSTART, M.RAREBOSSEND],
      [M.ABILITIESBOSS_START, M.ABILITIESBOSS_END],
    ],
    { isDuplicate: true, isHelperMap: true },
  ),
};
