import { beforeEach, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { openFunctions, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { DialogUtils } from './DialogUtils';
import { followSource, isSourceOfToday } from './sources';

const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
const tips = vi.fn();

beforeEach(() => {
  testGame({ distribute: { [F.JGSHOP]: { id: F.JGSHOP, error: 'Cấp 25 mở' } } });
  openFunctions([F.SHOP, F.ZSSHOP, F.PROMOTETARGET]);
  Logics.messageLogic.showSystemTips = tips;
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

test.each([
  { name: 'of the first week', openday: '0-7', days: [1, 7] },
  { name: 'of the second week', openday: '7-14', days: [8, 14] },
  { name: 'that rests for a week', openday: '0-7|14-0', days: [1, 7, 15] },
  { name: 'of every day', openday: undefined, days: [1, 7, 8, 14, 15] },
])('a way $name is open on those days of the server', ({ openday, days }) => {
  const today = vi.spyOn(Common.timMgr, 'openServerDay', 'get');
  expect([1, 7, 8, 14, 15].filter((day) => today.mockReturnValue(day) && isSourceOfToday({ id: 1, openday }))).toEqual(days);
  today.mockRestore();
});
