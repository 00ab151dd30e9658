/*
 * Draws single rows, and one pack, outside their lists and reads back what the player would see:
 * labels, names, progress, grounds and the arrow on gear. Each test hands a cell its line as
 * `dataSource` and calls `draw` itself; the first one also presses the button and notes which
 * parts were sent.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import type { Part } from '#game/activity/contentTypes';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { ActivityPackRender } from './ActivityPacksView';
import { ActivityRowRender } from './ActivityRowRender';

const MAP = 990_000_300;
const SWORD = 100_105_000;

// Later tests look for these words: the name in a price on a button, the description beside an
// item that stands alone.
beforeAll(() =>
  testScreens({ itemtype: { [MAP]: { id: MAP, name: 'Bản Đồ', desc: 'Chỉ đường' }, [SWORD]: { id: SWORD, name: 'Kiếm', equipposition: 1 } }, virtualitem: {} }),
);
afterAll(() => void stage.removeChildren(true));

// Free parts are claimed together and go before any price. Only where none is free does the button
// buy, and then just the first part that can be had.
test.each([
  { name: 'all free gifts of a line are taken at once', prices: [0, 0, 0], taken: [1, 2, 3], label: 'Nhận' },
  { name: 'what costs something is bought one at a time', prices: [5, 5, 5], taken: [1], label: '5 Bản Đồ' },
  { name: 'a gift is taken without buying what stands beside it', prices: [5, 0, 5], taken: [2], label: 'Nhận' },
])('$name', ({ prices, taken, label }) => {
  // Enough of everything to pay a price of 5, so that the parts with a price can be bought.
  Logics.itemLogic.countIn = () => 100;
  const pressed: number[] = [];
  const cell = stage.addChild(new ActivityRowRender());
  const parts = prices.map((num, i): Part => ({ items: [], price: num ? [{ item: MAP, num }] : undefined, send: () => void pressed.push(i + 1) }));
  cell.dataSource = { words: '', parts };
  cell.draw();
  expect(cell.__btn.label).toBe(label);
  cell.__btn.event('click');
  expect(pressed).toEqual(taken);
});

// The label follows the part that the button stands for. At 3 of 5 that is the unlocked one, not
// reached yet; at 5 of 5 with the first gone only the locked one is left.
test.each([
  { name: 'the bar is not full', value: 3, parts: [{}, { isLocked: true }], label: 'Chưa đạt' },
  { name: 'the bar is full, and the rest belongs to a pass', value: 5, parts: [{ isGone: true }, { isLocked: true }], label: 'Cần mua' },
  { name: 'the bar is full, and something else is missing', value: 5, parts: [{}], label: 'Chưa thể nhận' },
])('a button tells why nothing can be taken: $name', ({ value, parts, label }) => {
  const cell = stage.addChild(new ActivityRowRender());
  // Without `send` a part would not count for the button at all, and the label would be empty.
  cell.dataSource = { words: '', value, target: 5, parts: parts.map((part) => ({ items: [], refusal: 'vì', send() {}, ...part })) };
  cell.draw();
  expect(cell.__btn.label).toBe(label);
});

test('of several things in a line the player sees all that belongs to each', () => {
  const cell = stage.addChild(new ActivityRowRender());
  const items = Array.from({ length: 4 }, () => ({ item: MAP, num: 1 }));
  cell.dataSource = { words: '', parts: [{ items }, { items: items.slice(1) }, { items: [] }] };
  cell.draw();
  expect([cell.__listAward.getCell(3), cell.__list2.getCell(2)]).toEqual([expect.anything(), expect.anything()]);
});

// Two items have 505 / 2 = 252.5 each, which would be wide enough for the description, too. It is
// their number that leaves it out.
test('what stands alone in a line says what it is for; of two the names are told', () => {
  const cell = stage.addChild(new ActivityRowRender());
  const told = [1, 2].map((count) => {
    cell.dataSource = { words: '', parts: [{ items: Array.from({ length: count }, () => ({ item: MAP, num: 1 })) }] };
    cell.draw();
    return /Chỉ đường/.test(cell.__name1.innerHTML);
  });
  expect(told).toEqual([true, false]);
});

test('a goal for money tells the part of a unit, too', () => {
  const cell = stage.addChild(new ActivityRowRender());
  // The subtraction leaves a value a hair off 2.51, as sums of money do, so the text holds only if
  // it is rounded to hundredths.
  const told = [10_000 - (10_000 - 2.51), 1200].map((value) => {
    cell.dataSource = { words: '', parts: [], value, target: 10_000 };
    cell.draw();
    return cell.__labProgress.text;
  });
  expect(told).toEqual(['2,51 / 10.000', '1.200 / 10.000']);
});

test('gear that betters what is worn has its arrow in a pack too, where it stands largest', () => {
  // The stub says yes to whatever it is asked, so the map has to be ruled out by something other
  // than this answer.
  Logics.itemLogic.checkIsBatter = () => true;
  const cell = stage.addChild(new ActivityPackRender());
  const arrowOver = (item: number): boolean | undefined => {
    cell.dataSource = { words: '', parts: [{ items: [{ item, num: 1 }] }] };
    cell.draw();
    return cell.__best.dataSource?.isShowUpTag;
  };
  expect([SWORD, MAP].map(arrowOver)).toEqual([true, false]);
});

// The missed line is never the next goal, and the third is ahead but not the first to be so. Once
// the second can be taken, no line is marked as next.
test.each([
  { name: 'nothing can be taken', open: false, stands: ['usual', 'next', 'usual'] },
  { name: 'something can', open: true, stands: ['usual', 'ready', 'usual'] },
])('the player sees which goal comes next, and nothing that was missed calls him: $name', ({ open, stands }) => {
  const line = (part: Partial<Part>) => ({ words: '', parts: [{ items: [], refusal: 'vì', send() {}, ...part }] });
  const array = [line({ isMissed: true }), line(open ? { refusal: undefined } : {}), line({})];
  const seen = array.map((dataSource) => {
    const cell = stage.addChild(new ActivityRowRender());
    // Stands in for the list, whose lines a row compares itself with. Three rows of 88 fit into
    // 580 and the width is the usual 960, so the row keeps its size.
    Object.assign(cell, { owner: { array, width: 960, height: 580 }, dataSource });
    cell.draw();
    // The number in the name of the ground tells the state: none is usual, 2 is ready, 3 is next.
    return { stands: { '': 'usual', 2: 'ready', 3: 'next' }[/row(\d?)\.png/.exec(cell.__bg.skin)![1]], isFaint: cell.__btn.alpha < 1 };
  });
  expect(seen).toEqual(stands.map((ground) => ({ stands: ground, isFaint: ground === 'usual' })));
});
