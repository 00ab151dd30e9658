import { neededPower } from '../neededPower';
import { type ConditionRow, powerCondition } from './conditionalunlocking';
import { chapterFoes, chapters } from './duplicate';
import type { Rows } from './Tables';

/** A row for each stage, the first behind this number. */
export const strengths = 3000;

/** How strong one should be for each stage on the way back to the city, where a whole pack waits. */
export const rows: Rows<ConditionRow> = Object.fromEntries(chapters.map(([, , count], i) => {
  const id = strengths + 1 + i;
  return [id, powerCondition(id, neededPower(chapterFoes[i], count))];
}));
