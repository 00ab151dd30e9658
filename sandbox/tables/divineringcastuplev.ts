import { ringLevels } from './divineringpartstar';

export const rows = ringLevels(5, 10, 1500, 7_111_001);
