/*
 * Builds the check for the duel's battlefield from its one map id.
 */
import { duelMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isSinglecrossMap: duelMaps([M.SINGLE_CROSSBATTLE_MAP]) };
