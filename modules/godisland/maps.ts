/*
 * Names the range of map ids that counts as these continents.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isGodIslandWildMap: bossMaps([[47_501, 47_599]], { isHelperMap: true }) };
