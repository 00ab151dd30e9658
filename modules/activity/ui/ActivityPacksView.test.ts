/*
 * Checks at which page or tab the packs begin and how the arrows turn them. Each test feeds server
 * counts to sample records and puts a new page on the stage, then reads the arrows, the list or
 * the selected tab. The pages stay on the shared stage until the last test is done.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { content, type Line } from '#game/activity/contentTypes';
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
  // Both records open at the same page, so only the change of record resets it. Were the turned
  // page kept, the left arrow would stay.
  page.data = second;
  expect(page.__btnLeft.visible).toBe(false);
});

// Eight packs stand three at a time, so the last page is ceil((8 - 3) / 3) = 2. With nothing left
// it opens page 0, or page 2 with `endsAtLast`.
test.each([
  { endsAtLast: false, arrows: [false, true] },
  { endsAtLast: true, arrows: [true, false] },
])('packs that are all gone begin with the first, or end with the last', ({ endsAtLast, arrows }) => {
  const type = 99_990 + Number(endsAtLast);
  content(type, { read: [counts()], packs: { endsAtLast } });
  const record = sampleActivity(undefined, type);
  for (let index = 4; index <= 8; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, items: '7*1' } as never);
  record.onServerInfo(['1 1 1 1 1 1 1 1']);
  const page = stage.addChild(Object.assign(new ActivityPacksView(), { data: record }));
  expect([page.__btnLeft.visible, page.__btnRight.visible]).toEqual(arrows);
});

// Four of eight are gone, so the next has index 4. By threes that is page floor(4 / 3) = 1, packs
// 4 to 6; by one it is page 4, packs 5 to 7, and page 5 is the last.
test.each([
  { turnsByOne: false, turned: [[4, 5, 6], [0, 0, 0], [7, 8]] },
  { turnsByOne: true, turned: [[5, 6, 7], [4, 5, 6], [6, 7, 8]] },
])('the arrows turn whole pages, or by one; it begins where something is left', ({ turnsByOne, turned }) => {
  const type = 99_988 + Number(turnsByOne);
  content(type, { read: [counts()], packs: { turnsByOne } });
  const record = sampleActivity(undefined, type);
  for (let index = 4; index <= 8; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, items: '7*1', desc: String(index) } as never);
  record.onServerInfo(['1 1 1 1 0 0 0 0']);
  const page = stage.addChild(Object.assign(new ActivityPacksView(), { data: record }));
  // The first three packs have no number as their words and count as 0.
  const shown = (): number[] => page.__list.array.map((line) => Number((line as unknown as Line).words) || 0);
  const pages = [shown()];
  page.__btnLeft.event(Events.click);
  pages.push(shown());
  for (let i = 0; i < 2; i++) page.__btnRight.event(Events.click);
  pages.push(shown());
  expect([pages, page.__btnRight.visible]).toEqual([turned, false]);
});

test.each([
  { part: undefined, begun: 1 },
  { part: 2, begun: 2 },
  { part: 3, begun: 2 },
])('it begins with the tab where something is left, or with the one that is asked for', ({ part, begun }) => {
  const type = 99_980 + begun + (part ?? 0);
  content(type, { read: [counts()], tabs: ['a', 'b', 'c'], row: { tab: ({ index }) => index - 1 } });
  const record = sampleActivity(undefined, type);
  record.onServerInfo(['1 0 0']);
  // Of three tabs the last has index 2, so a `part` of 3 is held to 2. Without a `part` the first
  // pack not gone decides, here the one in tab 1.
  const page = stage.addChild(Object.assign(new ActivityPacksView(), { part, data: record }));
  expect(page.__tabs.selectedIndex).toBe(begun);
});
