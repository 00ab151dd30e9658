/*
 * Every status look must loop; those that do not are listed.
 */
import { expect, test } from 'vitest';
import { statusLooks } from './statuses';

test('what shows a status is seen as long as that lasts', () => {
  expect(Object.entries(statusLooks).filter(([, { loop }]) => !loop)).toEqual([]);
});
