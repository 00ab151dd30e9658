/*
 * Supplies the test for temple maps, by the id range 49,701 to 49,799.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isYuanShenMap: bossMaps([[49_701, 49_799]]) };
