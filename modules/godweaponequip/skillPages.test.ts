import { expect, test } from 'vitest';
import { pagesOfSkills } from './skillPages';

/** Of the five skills those that are learned, and the one that can be learned now. */
const pages = (learned: string, waiting = -1) => pagesOfSkills([...learned].map((one, i) => ({ isLearned: one === 'x', waits: i === waiting })));

test('a page begins with the last skill that he has and the first that he lacks, or with one that he can learn now', () => {
  expect([pages('.....'), pages('xx...'), pages('xxxxx')]).toEqual([{ first: 0, last: 0 }, { first: 1, last: 1 }, { first: 0, last: 3 }]);
  // The special weapons of a later skill may shine before those of an earlier one.
  expect([pages('.xx..', 0), pages('xxx..', 3), pages('x....', 4)]).toEqual([{ first: 0, last: 0 }, { first: 2, last: 2 }, { first: 0, last: 0 }]);
});
