/*
 * Checks what both banners tell, and where ActivitiesInfoPanel puts it. The first test goes the
 * whole way from a recharge answer to the redrawn text; the second changes the record and calls
 * fillBanner directly, so that it sees the layout alone.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { testScreens } from '#game/ui/testScreens';
import { ActivitiesInfoPanel } from './ActivitiesInfoPanel';
import { ActivitiesInfoPanel1 } from './ActivitiesInfoPanel1';
import { fillBanner } from './banner';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));
afterAll(() => void stage.removeChildren(true));

test.each([[ActivitiesInfoPanel], [ActivitiesInfoPanel1]])('the banner tells what was recharged today as soon as it is paid: %o', (Panel) => {
  const data = sampleActivity();
  // The banner's words follow the condition of the record's row, so this makes them speak of
  // today's recharge.
  data.rowAt(1)!.conditiontype = OTHERSYSTEMTYPE.TODAYRECHARGENUM;
  const recharge = (param1: number): void => {
    Logics.rechargeLogic.onDailyRechargeAndCost({ param1, param2: 0, param3: 0 } as ActionAnswer);
    // Redrawing waits for a frame; without this step the old words would still be read.
    frames.step(16);
  };
  // This comes before the banner is built, so the first reading proves the opening state and the
  // second the change. An amount of 500 is told as 5.
  recharge(500);
  const banner = stage.addChild(Object.assign(new Panel(), { data }));
  const before = banner.__txtinfo.text;
  recharge(900);
  expect([before, banner.__txtinfo.text]).toEqual(['Đã nạp: 5', 'Đã nạp: 9']);
});

test('as soon as no time is told, how far the player is has its place, else long rules', () => {
  const banner = stage.addChild(Object.assign(new ActivitiesInfoPanel(), { data: sampleActivity() }));
  // The third round goes back to 0 on the same banner: the words must return from 28 to 410, so
  // the place has to be set in both cases and not just moved once.
  const places = [0, 1, 0].map((timetype) => {
    Object.assign(banner.data, { timetype, endTime: Common.timMgr.serverTime + 3_600_000 });
    fillBanner(banner);
    return banner.__txtinfo.x;
  });
  expect(places).toEqual([410, 28, 410]);
  Object.assign(banner.data, { timetype: 1, infotype: 0, infomodel: '' });
  fillBanner(banner);
  // With neither time nor words to tell, the rules take the room and grow to a height of 104.
  expect([banner.__txtinfo.text, banner.__txtdesc.height]).toEqual(['', 104]);
});
