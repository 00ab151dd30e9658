/*
 * Checks which pairs of points `joined` links.
 */
import { expect, test } from 'vitest';
import { joined } from './StarLines';

test('a ring of places is joined all round, and nothing reaches over to what lies far off', () => {
  const ring = [[0, 0], [100, 0], [100, 100], [0, 100]] as const;
  // The diagonals, about 141 long, drop out because a third corner is only 100 from both ends.
  expect(joined([...ring, [500, 0]])).toEqual([[0, 1], [0, 3], [1, 2], [2, 3]]);
});
