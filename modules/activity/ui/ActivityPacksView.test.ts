import { afterAll, beforeAll, expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { RechargeContent } from '#game/activity/recharges';
import { sampleActivity } from '#game/activity/sampleActivity';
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
