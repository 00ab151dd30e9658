/*
 * Checks where the ways named in the tables lead: which function, page or tab a link opens, when a
 * list of ways gets a window, and on which days a way counts. Opening and tips are replaced by
 * mocks, so a case compares the last call of each, and the one that should stay silent must be
 * undefined.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { openFunctions, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { DialogUtils } from './DialogUtils';
import * as screens from './screens';
import { followSource, isSourceOfToday, showWays } from './sources';

const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
const tips = vi.fn();

beforeEach(() => {
  testGame({
    distribute: { [F.JGSHOP]: { id: F.JGSHOP, error: 'Cấp 25 mở' } },
    consumerguideresource: {
      1: { id: 1, jointype: `${F.JGSHOP}` },
      2: { id: 2, jointype: `${F.PROMOTETARGET}` },
      3: { id: 3, jointype: `${F.PROMOTETARGET}`, openday: '7-14' },
    },
  });
  // `F.JGSHOP` is left out, so way 1 is closed and its `error` text is the tip to expect.
  openFunctions([F.SHOP, F.ZSSHOP, F.PROMOTETARGET]);
  Logics.messageLogic.showSystemTips = tips;
  // Clearing forgets the calls but keeps the mocked results; without it `lastCall` could come from
  // the case before.
  vi.clearAllMocks();
});

test.each([
  { name: 'a function', link: `${F.PROMOTETARGET}`, to: [F.PROMOTETARGET, null, false] },
  { name: 'a page of it', link: `${F.PROMOTETARGET}|202`, to: [F.PROMOTETARGET, 202, false] },
  { name: 'a page and a tab there', link: `${F.PROMOTETARGET}|202|204`, to: [F.PROMOTETARGET, [202, 204], false] },
  { name: 'an open shelf of the shop', link: `${F.SHOP}|1`, to: [F.SHOP, 1, false] },
  { name: 'one that is still closed', link: `${F.SHOP}|2`, tip: 'Cấp 25 mở' },
])('a way leads to $name', ({ link, to, tip }) => {
  followSource({ id: 1, jointype: link });
  expect([opened.mock.lastCall, tips.mock.lastCall?.[0]]).toEqual([to, tip]);
});

// On day 1, way 3 does not count yet, as it starts after day 7. With `3|1` the closed way 1 gives
// the reason; with `3` alone there is only the general text.
test.each([
  { name: 'one is open', ids: '1|2', windows: 1 },
  { name: 'none is open yet', ids: '3|1', windows: 0, tip: 'Cấp 25 mở' },
  { name: 'none is one of today', ids: '3', windows: 0, tip: 'Hiện chưa có nơi nhận' },
])('ways are shown where there are any, else he hears why not: $name', ({ ids, windows, tip }) => {
  const shown = vi.spyOn(screens, 'openShared').mockReturnValue(undefined as never);
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(1);
  showWays(ids, F.MAINTASK);
  expect([shown.mock.calls.length, tips.mock.lastCall?.[0]]).toEqual([windows, tip]);
  today.mockRestore();
});

// The first number is excluded and the last included: `7-14` holds on 8 and 14, not on 7. An end
// of 0 sets no limit, so `14-0` holds on 15.
test.each([
  { name: 'of the first week', openday: '0-7', days: [1, 7] },
  { name: 'of the second week', openday: '7-14', days: [8, 14] },
  { name: 'that rests for a week', openday: '0-7|14-0', days: [1, 7, 15] },
  { name: 'of every day', openday: undefined, days: [1, 7, 8, 14, 15] },
])('a way $name is open on those days of the server', ({ openday, days }) => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  // `mockReturnValue` returns the mock itself, which is truthy, so `&&` sets the day and then goes
  // on to the question.
  expect([1, 7, 8, 14, 15].filter((day) => today.mockReturnValue(day) && isSourceOfToday({ id: 1, openday }))).toEqual(days);
  today.mockRestore();
});
