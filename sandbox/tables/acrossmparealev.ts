/*
 * Derives the range of each grade from where the next begins: the second gets 60 to 149.
 */
import { gradeAward, gradeNames } from './athleticsgrade';

/** Points from which each grade counts. */
const from = [0, 60, 150, 300, 500, 800, 1200, 1700, 2300, 3000, 4000];

/**
 * The first grade has no award.
 */
export const rows = Object.fromEntries(gradeNames.map((name, i) => [i + 1, { id: i + 1, name, lev1: from[i], lev2: (from[i + 1] ?? 6000) - 1, ...(i && { award: gradeAward(i) }) }]));
