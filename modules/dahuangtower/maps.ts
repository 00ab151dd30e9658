/*
 * Marks maps 49201 to 49299 as the road's, flagged for automatic fighting.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isDaHuangTowerFengShenMap: dungeonMaps([[49_201, 49_299]], { isNeedAotuFightMap: true }) };
