/*
 * Has `ringLevels` make nine levels for each part, keyed 10 x part + level: part 2, level 3 is 23.
 */
import { ringLevels } from './divineringpartstar';

export const rows = ringLevels(9, 10, 1500, 7_111_001);
