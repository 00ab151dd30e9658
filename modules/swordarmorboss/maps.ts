/*
 * Declares the temple's map range as duplicates in which the helper works.
 */
import { bossMaps } from '#game/map/mapForm';

export const maps = { isSwordArmorBossMap: bossMaps([[47_601, 47_699]], { isDuplicate: true, isHelperMap: true }) };
