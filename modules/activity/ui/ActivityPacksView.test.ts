import { afterAll, beforeAll, expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { content } from '#game/activity/contentTypes';
import { RechargeContent } from '#game/activity/recharges';
import { sampleActivity } from '#game/activity/sampleActivity';
import { counts } from '#game/activity/words';
import { testScreens } from '#game/ui/testScreens';
import { ActivityPacksView } from './ActivityPacksView';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));
afterAll(() => void stage.removeChildren(true));

test('activities that share the page each begin with their first pack, however far the one before was turned', () => {
  const [first, second] = [1, 2].map(() => {
    const record = sampleActivity(undefined, RechargeContent.assist);
    for (let index = 4; index <= 6; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, items: '7*1' } as never);
    record.onServerInfo(['0 0 0 0 0 0']);
    return record;
  });
  const page = stage.addChild(Object.assign(new ActivityPacksView(), { data: first }));
  page.__btnRight.event(Events.click);
  expect(page.__btnLeft.visible).toBe(true);
  page.data = second;
  expect(page.__btnLeft.visible).toBe(false);
});

test.each([{ endsAtLast: false, arrows: [false, true] }, { endsAtLast: true, arrows: [true, false] }])('packs that are all gone begin with the first, or end with the last', ({ endsAtLast, arrows }) => {
  const type = 99_990 + Number(endsAtLast);
  content(type, { read: [counts()], endsAtLast });
  const record = sampleActivity(undefined, type);
  for (let index = 4; index <= 8; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, items: '7*1' } as never);
  record.onServerInfo(['1 1 1 1 1 1 1 1']);
  const page = stage.addChild(Object.assign(new ActivityPacksView(), { data: record }));
  expect([page.__btnLeft.visible, page.__btnRight.visible]).toEqual(arrows);
});
