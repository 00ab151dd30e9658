/*
 * Checks both sides of each star limit: second 60 still belongs to three stars, 61 no longer.
 */
import { expect, test } from 'vitest';
import { nextLimit, starsFor } from './rules';

test.each([
  [0, 3, 60],
  [60, 3, 60],
  [61, 2, 120],
  [120, 2, 120],
  [121, 1, undefined],
])('a dream that is won after %i seconds brings %i stars, and he is told so until second %s', (seconds, stars, until) => {
  expect([starsFor(seconds), nextLimit(seconds)]).toEqual([stars, until]);
});
