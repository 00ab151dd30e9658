/*
 * Declares isZhanMengBossMap over one map and one group of maps.
 */
import { eventMaps, group } from '#game/map/mapForm';
import { MapIdConst as M } from '#game/map/MapIdConst';

export const maps = { isZhanMengBossMap: eventMaps([M.ZHANMENGBOSS_MAP, group(M.XIANMENGBOSSMAP)], { isFightBossMap: true, pk: 4 }) };
