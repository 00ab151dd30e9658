/*
 * Tells whether a map is one of the two flysword maps.
 */
import { dungeonMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isFlyswordMap: dungeonMaps([M.FLYSWORD_MAP1, M.FLYSWORD_MAP2]) };
