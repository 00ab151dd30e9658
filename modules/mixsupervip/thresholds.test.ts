/*
 * Checks which sum `thresholdsOf` counts and what it asks for. The three recharges differ, so the
 * first number of each result shows which of them was taken.
 */
import { expect, test } from 'vitest';
import { thresholdsOf } from './thresholds';

const recharges = { highest: 10, total: 300, month: 40 };

test.each([
  { asks: 'for all recharges', row: { sort: 1, recharge2: 500 }, told: [300, 500] },
  { asks: 'for those of the month', row: { sort: 2, recharge2: 500 }, told: [40, 500] },
  { asks: 'for one recharge', row: { sort: 1, recharge1: 100 }, told: [10, 100] },
  { asks: 'for one recharge twice: the lower sum is enough', row: { sort: 2, recharge1: 100, recharge2: 50 }, told: [10, 50] },
  { asks: 'for nothing', row: { sort: 1 }, told: undefined },
])('a channel asks $asks', ({ row, told }) => {
  const [threshold] = thresholdsOf(row, recharges);
  // Without a threshold the list is empty and `threshold` undefined, which is then compared as it
  // is.
  expect(threshold && [threshold.have, threshold.need]).toEqual(told);
});
