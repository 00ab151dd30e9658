/*
 * Tells the gods' maps by their ids, 48001 to 48099.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isInShanHaiGodMap: dungeonMaps([[48_001, 48_099]]) };
