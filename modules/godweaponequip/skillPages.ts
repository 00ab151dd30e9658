/** Two of the five skills stand on a page, the second of one the first of the next. */
const LAST = 3;

/** The page that skills begin with, and the last that can be turned to, both counted from 0: nobody looks far beyond the first that he lacks. */
export function pagesOfSkills(skills: readonly { isLearned: boolean; waits: boolean }[]): { first: number; last: number } {
  const lacking = skills.findIndex(({ isLearned }) => !isLearned);
  const last = lacking < 0 ? LAST : Math.min(LAST, Math.max(0, lacking - 1));
  const waiting = skills.findIndex(({ waits }) => waits);
  return { first: waiting >= 0 ? Math.min(waiting, last) : lacking < 0 ? 0 : last, last };
}
