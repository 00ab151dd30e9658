/*
 * Ties the map range 49001 to 49099 to the flag `isShenJTower`.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isShenJTower: bossMaps([[49_001, 49_099]]) };
