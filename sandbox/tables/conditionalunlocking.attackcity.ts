import { neededPower } from '../neededPower';
import { type ConditionRow, levelCondition, powerCondition } from './conditionalunlocking';
import { chapterFoes, chapters } from './duplicate';
import type { Rows } from './Tables';

/** Rows for each stage, the first of each kind behind these numbers. */
export const strengths = 3000;
const heights = strengths + 50;

/** So many levels below a pack whoever grows in the ordinary way still beats it; of who comes much earlier all lose, however strong they are. */
const BELOW = 12;

/** How strong and how high one should be for each stage on the way back to the city, where a whole pack waits. */
export const rows: Rows<ConditionRow> = Object.fromEntries(chapters.flatMap(([, , count], i) => {
  const foe = chapterFoes[i];
  const least = Math.max(1, foe.level - BELOW);
  return [
    powerCondition(strengths + 1 + i, neededPower(foe, count)),
    { ...levelCondition(heights + 1 + i, least), desc: `Nên đạt cấp ${least}` },
  ].map((row) => [row.id, row]);
}));
