import { type ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

/** A row for each stage, the first behind this number. */
export const strengths = 3000;

/** How strong one should be for each stage on the way back to the city. */
export const rows: Rows<ConditionRow> = Object.fromEntries([3000, 8000, 12_000, 16_000, 22_000, 30_000, 40_000, 55_000, 75_000, 100_000].map((power, i) => [
  strengths + 1 + i, { id: strengths + 1 + i, type: 9, param1: power, param2: 0, param3: 0, desc: `Lực Chiến đạt ${power.toLocaleString('vi-VN')}`, isfightcon: 1, function: '' },
]));
