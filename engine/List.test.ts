import { afterEach, expect, test } from 'vitest';
import { frames } from './frames';
import { List } from './List';
import { Sprite } from './Sprite';
import { stage } from './Stage';

afterEach(() => stage.removeChildren(true));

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

function grid(count: number, settings: Partial<List<number>> = {}): List<number> {
  const list = stage.addChild(new List<number>());
  Object.assign(list, { itemRender: Cell, renderHandler: (cell: Cell, index: number) => cell.refresh(index) }, settings);
  list.array = Array.from({ length: count }, (_, i) => i);
  return list;
}

test('as many whole cells stand in a row as fit, and the list is as tall as its rows', () => {
  const list = grid(9, { width: 291, spaceX: 11, spaceY: 6 });
  expect(list.shownCells.map(({ x, y }) => [x, y]).slice(3, 6)).toEqual([[225, 0], [0, 70], [75, 70]]);
  expect(list.height).toBe(3 * 70 - 6);
});

test('a long list makes only the cells in sight and uses them again while scrolling', () => {
  Cell.made = 0;
  const list = grid(400, { width: 300, height: 200, vScrollBarSkin: '' });
  const atFirst = Cell.made;
  expect(atFirst).toBeLessThanOrEqual(20);
  list.scrollTo(200);
  expect(list.getCell(200)!.dataSource).toBe(200);
  expect(list.getCell(0)).toBeNull();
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
  list.array = [7];
  expect(list.selectedIndex).toBe(-1);
  expect(chosen).toEqual([1]);
});

test('settings made after the records count with the next frame, or when the size is read', () => {
  const list = grid(4);
  list.repeatX = 2;
  expect(list.height).toBe(128);
  list.spaceY = 10;
  frames.step(16);
  expect(list.getCell(2)!.y).toBe(74);
});
