/*
 * Builds the check for the tower's maps from one span of map ids.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isInTongTianTaiMap: dungeonMaps([[49_101, 49_199]]) };
