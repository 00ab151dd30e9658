/*
 * Checks the words and button label of the sponsors' second row; importing contents registers that
 * activity's behaviour.
 */
import { expect, test } from 'vitest';
import { sampleActivity } from '#game/activity/sampleActivity';
import { WeekContent } from '#game/activity/sponsors';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { testGame } from '#game/data/testGame';
import './contents';

test('who has recharged himself reads how often he may still open the red packet', () => {
  testGame();
  const row = sampleActivity(GameFunNumber.WEEKCELEBRATE, WeekContent.sponsors).rewards()[1];
  row.num = 3;
  // Of 3 packets, 3, 2 and 1 are left in turn. The label index stops at 2, so the first two read
  // alike.
  const told = [0, 1, 2].map((taken) => {
    row.hasNum = taken;
    return [row.line().words.endsWith('1 lần'), row.line().parts[0].label];
  });
  expect(told).toEqual([[false, 'Nhận thêm 2 lượt'], [false, 'Nhận thêm 2 lượt'], [true, 'Nhận thêm 1 lần']]);
});
