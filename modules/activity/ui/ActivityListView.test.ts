/*
 * Builds the list page from a sample record, lengthened to as many lines as a case needs, and
 * measures where it is scrolled to and how wide its rows are.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { frames } from '#engine/frames';
import { sampleActivity } from '#game/activity/sampleActivity';
import { testScreens } from '#game/ui/testScreens';
import { ActivityListView } from './ActivityListView';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));
afterAll(() => void stage.removeChildren(true));

test('the list begins at what can be taken, else at what is left', () => {
  const record = sampleActivity();
  // The added lines all ask for 900, so at 500 none of them can be taken and at 900 each can,
  // unless it was taken before.
  for (let index = 4; index <= 20; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, condition: '900', items: '7*1' } as never);
  const topFor = (recharged: number, taken: number): number => {
    // 2 ** taken - 1 sets the lowest bits, one for each line taken: 3 gives 7, binary 111.
    record.onServerInfo([String(recharged), String(2 ** taken - 1)]);
    const page = stage.addChild(Object.assign(new ActivityListView(), { data: record }));
    const { value } = page.__list.scrollBar!;
    // The starting place belongs to a newly opened page, so each case builds its own.
    page.destroy();
    return value;
  };
  // A line is 88 high. With three taken the list begins at the fourth, 3 * 88 = 264; with eight
  // taken at the ninth, 8 * 88 = 704. When all 20 are taken nothing is left to point at, and it
  // begins at the top.
  expect([topFor(500, 0), topFor(500, 3), topFor(900, 8), topFor(900, 20)]).toEqual([0, 264, 704, 0]);
});

test.each([3, 20])('%i lines are whole to their right end, where their buttons stand', (count) => {
  const record = sampleActivity();
  for (let index = 4; index <= count; index++) record.fromConfig({ fun: record.fun, id: 30_400 + index, num: 1, condition: '900', items: '7*1' } as never);
  const { __list: list } = stage.addChild(Object.assign(new ActivityListView(), { data: record }));
  // The cells are laid out in a frame, so one has to pass before they are measured.
  frames.step(50);
  const [row] = list.shownCells;
  // The row's place is relative to its parent, so both offsets count. Three lines reach the list's
  // full width; twenty end 30 before it.
  expect((row.parent as Sprite).x + row.x + row.width).toBe(list.width - (count > 3 ? 30 : 0));
});
