/*
 * Recognises the maps of this challenge by one id range.
 */
import { dungeonMaps } from '#game/map/mapForm';

export const maps = { isShengjieChallengeMap: dungeonMaps([[49_301, 49_399]]) };
