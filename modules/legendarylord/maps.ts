/*
 * Marks the map range 47301 to 47399 as lord maps, closed at night.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isLegendaryLordBossMap: bossMaps([[47_301, 47_399]], { closesAtNight: true }) };
