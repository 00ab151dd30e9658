/*
 * Marks maps 48101 to 48199 as boss maps that close at night.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isShanHaiLingJieMap: bossMaps([[48_101, 48_199]], { closesAtNight: true }) };
