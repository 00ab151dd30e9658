/*
 * Drives lists, scroll panels and tabs through their public members and checks positions,
 * selection and the calls their handlers get. Most tests build a list with `grid`, which hangs it
 * on the one shared stage, so presses and wheel turns at stage coordinates reach it. Time passes
 * where a test calls `frames.step`, which lets deferred layout and scrolling after a drag be
 * checked without waiting.
 */
import { afterEach, expect, test } from 'vitest';
import { frames } from './frames';
import { List } from './List';
import { pointer } from './pointer';
import { ScrollPanel } from './ScrollPanel';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import { Tab } from './Tab';

// The stage outlives a test, so a list left on it could take the next test's presses.
afterEach(() => stage.removeChildren(true));

/**
 * The size of 64 by 64 underlies the expected positions and scroll values below. The child's name
 * matters: the selection test finds the mark by it.
 */
class Cell extends Sprite {
  static made = 0;
  dataSource: unknown;
  drawn: unknown[] = [];
  constructor() {
    super();
    Cell.made += 1;
    this.size(64, 64);
    const mark = this.addChild(new Sprite());
    mark.name = 'selectBox';
  }
  refresh(index: number): void {
    this.drawn.push([index, this.dataSource]);
  }
}

/**
 * Settings go in before the records, so the first layout already knows them. Each record equals
 * its index, so a cell's `dataSource` tells which place it shows.
 */
function grid(count: number, settings: Partial<List<number>> = {}): List<number> {
  const list = stage.addChild(new List<number>());
  Object.assign(list, { itemRender: Cell, renderHandler: (cell: Cell, index: number) => cell.refresh(index) }, settings);
  list.array = Array.from({ length: count }, (_, i) => i);
  return list;
}

test('as many whole cells stand in a row as fit, and the list is as tall as its rows', () => {
  // Four cells need 4 * 64 + 3 * 11 = 289 of the 291, a fifth would need 364. So cell 3 starts at
  // 3 * 75 = 225 and cell 4 opens the second row at 64 + 6 = 70.
  const list = grid(9, { width: 291, spaceX: 11, spaceY: 6 });
  expect(list.shownCells.map(({ x, y }) => [x, y]).slice(3, 6)).toEqual([[225, 0], [0, 70], [75, 70]]);
  expect(list.height).toBe(3 * 70 - 6);
});

test.each([
  { name: 'stand in the middle while nothing has to scroll', count: 2, hasHeads: false, left: 10 },
  { name: 'leave the scroll bar its room', count: 9, hasHeads: false, left: 0 },
  { name: 'stay below the heads of their columns', count: 2, hasHeads: true, left: 0 },
])('cells beside which there is room for a scroll bar $name', ({ count, hasHeads, left }) => {
  // A cell leaves 84 - 64 = 20 free, half of it on either side when centred. Two rows take 128 of
  // the 200, nine would take 576 and must scroll.
  const list = grid(count, { width: 84, height: 200, repeatX: 1, vScrollBarSkin: 'bar.png', hasHeads });
  const { x } = list.getCell(0)!.localToGlobal({ x: 0, y: 0 });
  expect(x).toBe(left);
});

test('a long list makes only the cells in sight and uses them again while scrolling', () => {
  // The counter is static and carries over from earlier tests.
  Cell.made = 0;
  const list = grid(400, { width: 300, height: 200, vScrollBarSkin: '' });
  const atFirst = Cell.made;
  // Four columns fit in 300, and a height of 200 touches at most five rows, hence 20.
  expect(atFirst).toBeLessThanOrEqual(20);
  list.scrollTo(200);
  expect(list.getCell(200)!.dataSource).toBe(200);
  expect(list.getCell(0)).toBeNull();
  // Scrolling may add one more row of four, no more.
  expect(Cell.made).toBeLessThanOrEqual(atFirst + 4);
  list.scrollTo(399);
  expect(list.getCell(399)!.dataSource).toBe(399);
  list.array = [1, 2];
  expect(list.shownCells.map((cell) => cell.dataSource)).toEqual([1, 2]);
  expect(list.scrollBar!.value).toBe(0);
});

test('the chosen cell alone bears its mark, also after cells were used again', () => {
  const chosen: number[] = [];
  const list = grid(100, { width: 64, height: 128, vScrollBarSkin: '', selectHandler: (index: number) => chosen.push(index) });
  const marked = (): unknown[] => list.shownCells.filter((cell) => cell.getChildByName('selectBox')!.visible).map((cell) => cell.dataSource);
  list.selectedIndex = 1;
  list.selectedIndex = 1;
  expect(marked()).toEqual([1]);
  list.scrollTo(50);
  expect(marked()).toEqual([]);
  list.scrollTo(0);
  expect(marked()).toEqual([1]);
  // Index 1 no longer exists, so the selection falls back to -1 without a call to the handler.
  list.array = [7];
  expect(list.selectedIndex).toBe(-1);
  expect(chosen).toEqual([1]);
  // A screen that opens anew is told of the same place again.
  for (let opening = 0; opening < 2; opening++) list.chooseAnew(0);
  expect([chosen, marked()]).toEqual([[1, 0, 0], [7]]);
});

test('a choice that is out of sight comes into it, one in sight moves nothing', () => {
  const list = grid(20, { width: 64, height: 128, vScrollBarSkin: '' });
  // Two rows are in sight, and the list moves just far enough: 9 becomes the lower row, giving 8,
  // while 2 lies above and becomes the upper one.
  const seen = [9, 10, 2, 0].map((index) => {
    list.selectedIndex = index;
    return list.scrollBar!.value / 64;
  });
  expect(seen).toEqual([8, 9, 2, 0]);
});

test('settings made after the records count with the next frame, or when the size is read', () => {
  const list = grid(4);
  list.repeatX = 2;
  // Reading the height lays out at once: four cells in two columns make two rows, 128.
  expect(list.height).toBe(128);
  list.spaceY = 10;
  frames.step(16);
  expect(list.getCell(2)!.y).toBe(74);
  const empty = grid(0, { width: 300, height: 200, vScrollBarSkin: 'bar.png' });
  empty.height = 80;
  frames.step(16);
  expect(empty.scrollBar!.height).toBe(80);
});

test('a press anywhere on a cell chooses it once; where presses are heard, the same one can be pressed again', () => {
  const told: string[] = [];
  const list = grid(4, { width: 64, selectEnable: true, selectHandler: (index: number) => told.push(`chosen ${index}`) });
  const press = (): void => {
    // At y 100 the press lands in the second row, 64 to 128, which is index 1.
    pointer.down(40, 100, 1);
    pointer.up(40, 100, 1);
  };
  press();
  press();
  list.pressHandler = (index: number) => told.push(`pressed ${index}`);
  // Setting the index by code still tells `selectHandler`, hence "chosen -1". The presses after it
  // go to `pressHandler` and leave the selection at -1.
  list.selectedIndex = -1;
  press();
  press();
  expect([told, list.selectedIndex]).toEqual([['chosen 1', 'chosen -1', 'pressed 1', 'pressed 1'], -1]);
});

test('a list scrolls by wheel and finger; a finger that scrolled has clicked nothing', () => {
  const list = grid(100, { width: 64, height: 128, vScrollBarSkin: '', selectEnable: true });
  for (const cell of list.shownCells) cell.mouseEnabled = true;
  const bar = list.scrollBar!;
  pointer.wheel(10, 10, 100);
  expect(bar.value).toBe(64);
  const drag = (from: number, to: number): void => {
    pointer.down(10, from, 1);
    frames.step(16);
    pointer.move(10, to, 1);
    pointer.up(10, to, 1);
  };
  drag(100, 60);
  // The finger moved up by 40, so 64 becomes 104.
  expect([bar.value, list.selectedIndex]).toEqual([104, -1]);
  frames.step(100);
  expect(bar.value).toBeGreaterThan(104);
  // Ends the run-on after the release, which would otherwise blur the comparison with `before`.
  bar.stopScroll();
  bar.mayDrag = () => false;
  const before = bar.value;
  drag(100, 60);
  expect(bar.value).toBe(before);
  // Without movement it counts as a click, even while dragging is refused.
  drag(70, 70);
  expect(list.selectedIndex).toBeGreaterThan(0);
});

test('a panel scrolls as far as its content reaches, also when that grows', () => {
  const panel = stage.addChild(new ScrollPanel());
  panel.size(100, 100);
  panel.vScrollBarSkin = '';
  const text = panel.addChild(new Sprite()).pos(0, 20);
  text.size(80, 60);
  panel.scrollTo(0, 50);
  // The content ends at 20 + 60 = 80, within the 100 of the panel, so there is nowhere to scroll.
  expect(panel.vScrollBar!.value).toBe(0);
  text.height = 300;
  frames.step(16);
  panel.vScrollBar!.value = 999;
  // The content now ends at 320, so 999 is cut to 320 - 100 = 220 and the text stands at 20 - 220
  // = -200.
  expect([panel.vScrollBar!.value, text.localToGlobal({ x: 0, y: 0 }).y]).toEqual([220, -200]);
  expect([panel.numChildren, panel.getChildAt(0)]).toEqual([1, text]);
  panel.removeChildren(true);
  expect([text.destroyed, panel.destroyed]).toEqual([true, false]);
});

test('tabs tell each change once, and none for the tab that is open already', () => {
  const tab = new Tab();
  const told: number[] = [];
  tab.selectHandler = (index: number) => told.push(index);
  tab.labels = 'Tất cả,Trang bị,Đan dược';
  // The second 0 changes nothing, -1 and 9 name no tab and are not told. After -1 no tab is open,
  // so 2 is told again.
  for (const index of [0, 0, 2, -1, 2, 9]) tab.selectedIndex = index;
  expect(told).toEqual([0, 2, 2]);
  tab.labels = '';
  expect(tab.items).toEqual([]);
});
