/*
 * Makes WESTERNHEAVEN_MAP a duel map under the name isWesternheavenMap.
 */
import { duelMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isWesternheavenMap: duelMaps([M.WESTERNHEAVEN_MAP]) };
