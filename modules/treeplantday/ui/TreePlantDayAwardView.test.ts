/*
 * Checks `barHeight` against its marks of 70, 180 and 265.
 */
import { expect, test } from 'vitest';
import { barHeight } from './TreePlantDayAwardView';

test('the bar of the day rises with each draw, up to its last prize', () => {
  const heights = Array.from({ length: 41 }, (_, draws) => barHeight(draws, [5, 15, 30]));
  // Ten draws are halfway from 5 to 15, hence 70 + 110 / 2 = 125.
  expect([0, 5, 10, 15, 30, 40].map((draws) => heights[draws])).toEqual([0, 70, 125, 180, 265, 265]);
  expect(heights).toEqual([...heights].sort((a, b) => a - b));
  // A target of 0 must not divide by zero.
  expect([barHeight(3, []), barHeight(0, [0, 5])]).toEqual([0, 0]);
});
