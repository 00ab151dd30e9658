/*
 * Declares the map ids from 49,501 to 49,599 as dungeon maps.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isInFaBaoDuplicateMap: dungeonMaps([[49_501, 49_599]], { isNeedAotuFightMap: true }) };
