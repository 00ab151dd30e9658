/*
 * Makes the test that tells dragon maps from others, out of six pairs of first and last map ids.
 */
import { bossMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

/** The dragons of the six temples. */
const lairs = [
  [M.FS_DRAGON_START, M.FS_DAAGON_END], [M.DZ_DRAGON_START, M.DZ_DAAGON_END], [M.DL_DRAGON_START, M.DL_DAAGON_END],
  [M.JS_DRAGON_START, M.JS_DAAGON_END], [M.GJ_DRAGON_START, M.GJ_DAAGON_END], [M.QK_DRAGON_START, M.QK_DAAGON_END],
] as const;

export const maps = { isDragonMap: bossMaps(lairs) };
