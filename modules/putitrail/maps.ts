/*
 * Marks map ids 49601 to 49699 as dungeon maps of the trial.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isPuTiTrailMap: dungeonMaps([[49_601, 49_699]], { isNeedAotuFightMap: true, isSpecialMapidShow: true }) };
