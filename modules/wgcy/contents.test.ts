/*
 * Checks how one answer from the server reaches a second activity. A stubbed recordOf lets the
 * told handler of the paired shops find the other records without a running game. The first record
 * is fed an answer once, and the reward counts of all three are then compared.
 */
import { expect, test, vi } from 'vitest';
import type { ActivityRow } from '#game/activity/activityTables';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { ShopContent } from '#game/activity/shops';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import './contents';

test('the last gift of a pair of activities is told by the answers of the other one', () => {
  testGame({ sevendaylateron: {}, itemtype: {}, virtualitem: {}, optionalgifttable: {} });
  const [first, last, ofOthers] = [[266, 2], [268, 1], [517, 1]].map(([activity, gifts]) => {
    const record = new CommonActivityMainData(activity);
    // The loop runs to gifts inclusive, so each record gets one row more than the rewards expected
    // below.
    for (let i = 0; i <= gifts; i++)
      record.fromConfig({ num: 1, contenttype: ShopContent.paired, id: 100 * activity + i, fun: GameFunNumber.WGCY } as ActivityRow);
    return record;
  });
  vi.spyOn(Logics.funnyActLogic, 'recordOf').mockImplementation((id) => [last, ofOthers].find((one) => one.id === id));
  // The counts "1 0 1" give 266 its 1 and 0. The handler passes the same fields to 268, which
  // reads just the last word, 1. 517 names only 515 as its teller and stays at 0.
  first.onServerInfo(['1', '1 0 1']);
  expect([first, last, ofOthers].map((one) => one.rewards().map(({ hasNum }) => hasNum))).toEqual([[1, 0], [1], [0]]);
});
