/*
 * Makes RECHARGE_BOSS a dungeon map that also counts as isFightBossMap.
 */
import { dungeonMaps } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isWelfareBossMap: dungeonMaps([M.RECHARGE_BOSS], { isFightBossMap: true }) };
