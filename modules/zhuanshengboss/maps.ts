/*
 * Declares isRebirthBossMap from the configured map number to nine above it.
 */
import { numbers } from '#game/data/numbers';
import { bossMaps } from '#game/map/mapForm';

const { map } = numbers.additions;

export const maps = { isRebirthBossMap: bossMaps([[map, map + 9]]) };
