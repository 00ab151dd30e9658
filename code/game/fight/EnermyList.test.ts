/*
 * Feeds hits to an EnermyList under a faked server clock and compares, after each one, the ids in
 * order, who is marked as attacking and whether it was news.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { EnermyList } from './EnermyList';

test('the last three who strike him are listed; in a crowd the list changes every three seconds at most', () => {
  testGame();
  let now = 1e12;
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockImplementation(() => now);
  const list = new EnermyList();
  // The delays add up: 4 is refused at 400 and 2999 ms and enters at 3000, measured from 1's first
  // hit. That restarts the time of 2, so 5 must wait until 6000.
  const told = ([[1, 0], [2, 100], [3, 100], [1, 100], [4, 100], [4, 2599], [4, 1], [5, 2999], [5, 1], [2, 0]] as const).map(([id, ms]) => {
    now += ms;
    const isNews = list.note(id);
    return `${list.entries.map(({ attacking, roleId }) => `${roleId}${attacking ? '!' : ''}`).join('')}${isNews ? '' : ' as before'}`;
  });
  vi.restoreAllMocks();
  expect(told).toEqual(['1!', '12!', '123!', '1!23', '123 as before', '123 as before', '234!', '234 as before', '345!', '345 as before']);
  expect([list.remove(1), list.remove(5), list.entries.length]).toEqual([false, true, 2]);
});
