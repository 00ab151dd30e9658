/*
 * Checks the note and the row filter of the chest sale on a sampled event whose first two rows are
 * given prices by hand.
 */
import { expect, test } from 'vitest';
import { sampleActivity } from '#game/activity/sampleActivity';
import { testGame } from '#game/data/testGame';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { BoxContent } from './contents';

test('a chest tells how many of it are left, one without a limit nothing; one without a price is not there', () => {
  testGame({ itemtype: {}, virtualitem: {} });
  const shop = sampleActivity(GameFunNumber.HONGMENGBOX, BoxContent.chests);
  const [first, second] = shop.rewards();
  // Three allowed less one bought leaves the 2 that the note must name.
  Object.assign(first, { condition1: '7', times: 3, hasNum: 1 });
  Object.assign(second, { condition1: '8', times: -1 });
  // The whole list is compared, so a further row without a price would fail the test merely by
  // appearing.
  expect(shop.lines().map(({ note }) => note)).toEqual([expect.stringContaining('Hạn mua sự kiện: 2 lần'), '']);
});
