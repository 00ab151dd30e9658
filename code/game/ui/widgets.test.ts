/*
 * Checks the smaller widgets: lists and their ends, page turner, rich text, rolling number,
 * function list and tree. Time stands still until run moves it on, which lets delayed layout and
 * animation happen at known moments. Widgets put on the shared stage are gone again when their
 * test ends, because clicks there are sent by position and a leftover could take them. Tests of
 * pooled records compare RenderData.lent before and after, so a record that is not given back
 * shows up.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { Button } from '#engine/Button';
import { BlackGlowFilter } from '#engine/filters';
import { pictures } from '#engine/pictures';
import { pointer } from '#engine/pointer';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { openFunctions } from '#game/data/testGame';
import { DialogUtils } from '#game/module/DialogUtils';
import { CommonLuckyRender } from './CommonLuckyRender';
import { fillTree } from './fillTree';
import { HTMLDivCustom } from './HTMLDivCustom';
import { ItemIconRender } from './ItemIconRender';
import { ItemList } from './ItemList';
import { ListEnd } from './ListEnd';
import { PackListView } from './PackListView';
import { PageTurn } from './PageTurn';
import { RenderData } from './RenderData';
import { RollNumView } from './RollNumView';
import { testScreens } from './testScreens';
import { suitThumb } from './thumbRow';
import { TreeList } from './TreeList';

beforeAll(() => {
  // Only these two clocks are faked; timers such as setTimeout stay real.
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  testScreens({
    distribute: { 1200: { id: 1200 }, 3000: { id: 3000 } },
    itemtype: {
      5001: { id: 5001, name: 'Hổ Phù', color: 8 },
      5002: { id: 5002, name: 'Đan', color: 0 },
      980000201: { id: 980000201, name: 'Túi Bạc', color: 3 },
    },
    virtualitem: { 980005497: { id: 980005497, name: 'Hắc Kim Cương', color: 7 } },
  });
});
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});

const run = (ms: number) => pass(ms, 10);

test('on phones a row beside the world is as high as a thumb, with its ground and its buttons; texts stay in the middle', () => {
  const tall = [false, true].map((isPhone) => {
    stage.onMobile = isPhone;
    const row = new Sprite();
    row.size(200, 40);
    const parts = [[new Sprite(), 0, 40], [new Button(), 5, 30], [new Sprite(), 10, 20]] as const;
    for (const [part, y, height] of parts) row.addChild(part.pos(0, y)).height = height;
    // On a phone the row grows by 12, from 40 to 52. The ground and the button take up all 12,
    // while the plain sprite of 20 keeps its height and moves down by half of it, from 10 to 16.
    suitThumb(row);
    return [row.height, ...row.children.map(({ y, height }) => `${y} ${height}`)];
  });
  // The flag belongs to the shared stage, so it must be off again before later tests run.
  stage.onMobile = false;
  expect(tall).toEqual([[40, '0 40', '5 30', '10 20'], [52, '0 52', '5 42', '16 20']]);
});

/**
 * Presses the middle of the node through the pointer, so the node needs a size and must be the one
 * that is hit at that point.
 */
function click(node: Sprite): void {
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

test('a list without a bar shows at its ends that it goes on, and where something waits; a press there turns it', () => {
  const list = stage.addChild(new ItemList<number>());
  list.itemRender = () => new Sprite().size(100, 50);
  list.size(100, 200).vScrollBarSkin = '';
  list.waits = (record) => record === 9;
  list.array = Array.from({ length: 12 }, (_, i) => i);
  const ends = list.children.filter((child) => child instanceof ListEnd);
  // For the upper and the lower end: false while it is hidden, otherwise whether its children are
  // visible, first the part that is pressed, then the sign that something waits.
  const seen = () => ends.map((end) => end.visible && end.children.map(({ visible }) => visible));
  expect(seen()).toEqual([false, [true, true]]);
  // Four of the twelve rows fit, yet a press turns by three, so the last row seen becomes the
  // first: 0, 3, 6. The next stops at 8, the furthest that 12 rows allow, and the way back leads
  // to 5. Record 9 waits, so the lower sign is on while 9 lies below the view and off at 6, where
  // rows 6 to 9 show.
  const steps = [1, 1, 1, 0].map((way) => {
    ends[way].children[0].event('click');
    return [list.scrollBar!.value / 50, ...seen()];
  });
  // Nothing is passed over.
  expect(steps).toEqual([
    [3, [true, false], [true, true]],
    [6, [true, false], [true, false]],
    [8, [true, false], false],
    [5, [true, false], [true, true]],
  ]);
  list.array = [1, 2];
  expect(seen()).toEqual([false, false]);
  list.destroy();
});

test('what a list has no room for stands a page further on; one that gets more room shows all', () => {
  const [short, grown] = [60, 60].map((height) => {
    const list = stage.addChild(new ItemList<number>());
    list.itemRender = () => new Sprite().size(50, 50);
    list.size(160, height).array = [1, 2, 3, 4, 5];
    return list;
  });
  // Cells of 50 in a width of 160 stand three to a row, so five records need two rows, 100 high. A
  // height of 60 shows one of them, 110 both.
  grown.height = 110;
  run(10);
  expect([short, grown].map((list) => list.children.some((child) => child instanceof ListEnd && child.visible))).toEqual([true, false]);
  // The last ListEnd is the lower one; its press must bring the second row, where the fifth record
  // has its cell.
  short.children.findLast((child) => child instanceof ListEnd)!.children[0].event('click');
  expect(short.getCell(4)).not.toBeNull();
  for (const list of [short, grown]) list.destroy();
});

test('a page turner runs round, takes typed pages within its range, and tells only what the player did', () => {
  const pages = stage.addChild(new PageTurn());
  const turned: number[] = [];
  pages.on('change', null, (page: number) => void turned.push(page));
  pages.maxPage = 5;
  click(pages.btnLast);
  click(pages.btnNext);
  // 12 is cut to the last page, 5, and an empty field gives 1. So does 0, which is told although
  // page 1 is already open.
  for (const typed of ['12', '', '0', '3']) {
    pages.labNum.focus = true;
    pages.labNum.typed(typed);
    // Both ways of confirming are covered: enter for 3, leaving the field for the others.
    if (typed === '3') pages.labNum.event('enter');
    else pages.labNum.focus = false;
  }
  expect(turned).toEqual([5, 1, 5, 1, 1, 3]);
  // Pages set by code are brought into range as well, 99 to 5, but cause no change event; the
  // count of six at the end proves that.
  pages.currentPage = 99;
  run(10);
  expect(pages.labNum.text).toBe('5/5');
  pages.maxPage = 0;
  pages.currentPage = 3;
  pages.showMaxPage = false;
  run(10);
  expect(pages.labNum.text).toBe('1');
  expect(turned).toHaveLength(6);
  pages.destroy();
});

test('a released list gives records and cells back; opened again, each place gets the cell it had', () => {
  const list = stage.addChild(new ItemList());
  list.itemRender = ItemIconRender.request;
  // Taken before any record is requested, so the comparison after the release covers all three.
  const before = RenderData.lent;
  const records = (count: number): RenderData[] => Array.from({ length: count }, () => RenderData.request());
  list.array = records(3);
  const cells = list.shownCells;
  // One of them it keeps in reserve.
  for (const record of list.array.splice(2)) RenderData.release(record);
  list.refresh();
  list.release();
  expect(RenderData.lent).toBe(before);
  expect(cells.map((cell) => cell.parent)).toEqual([null, null, null]);
  list.array = records(3);
  // A destroyed cell would give false and a swapped one another number, so 0, 1, 2 means the same
  // living cells in their old places.
  expect(list.shownCells.map((cell) => !cell.destroyed && cells.indexOf(cell))).toEqual([0, 1, 2]);
  list.release();
  list.destroy();
});

test('winners stand in the lucky list as they are called; colourful names change colour with each letter', () => {
  const cell = stage.addChild(new CommonLuckyRender());
  const show = (data1: number, tellsAmounts = false): string => {
    cell.dataSource = Object.assign(new RenderData(), { data: { data1, data2: 12, name: '<b>Lan</b>' }, param1: tellsAmounts });
    cell.refresh();
    run(10);
    return cell.__lblDesc.innerHTML;
  };
  expect(show(5002)).toContain("color:#e2e2e2'>Đan");
  // The tags of a player's name must appear as letters and not act as markup.
  expect(cell.__lblDesc.text).toContain('<b>Lan</b>');
  // With colour 8 the letters get spans of their own, so the space and the P of "Hổ Phù" differ in
  // colour.
  expect(show(5001)).toContain("color:#d360ef'>&nbsp;</span><span style='color:#fc9010'>P");
  expect([show(5002), show(5002, true)].map((line) => line.includes('*12'))).toEqual([false, true]);
  // The numbers 4 and 81 lead to items with other ids, found in itemtype and virtualitem. The
  // pattern takes what follows the last tag before the amount, so it also proves that these names
  // are not split into letters.
  expect([show(4, true), show(81, true)].map((line) => /[^>]+\*12/.exec(line)?.[0])).toEqual(['Túi Bạc*12', 'Hắc Kim Cương*12']);
  cell.destroy();
});

test('rich text follows its options', () => {
  const text = new HTMLDivCustom({ width: 200, text: 'một\\nhai\\nba', align: 'center', wordWrap: true, stroke: 2 });
  expect(text.text).toBe('một\nhai\nba');
  expect(text.wordWrap).toBe(false);
  // Without a colour the outline is the shared filter object itself, hence toBe; the red one below
  // has two filters instead.
  expect(text.filters).toBe(BlackGlowFilter);
  const red = new HTMLDivCustom({ stroke: 2, strokeColor: '#ff0000', visible: false });
  expect(red.filters).toHaveLength(2);
  expect(red.visible).toBe(false);
  expect([text.width, red.width]).toEqual([200, 100]);
});

test('a rolling number starts with its last digit and drops digits it no longer has', () => {
  pictures.know({ 'powerupdate/number_04_0.png': { w: 30, h: 40 } });
  const number = stage.addChild(new RollNumView());
  const rolled = (number.rolled = vi.fn());
  number.text = 4567;
  // Copied, because the fourth digit leaves the view's own array when the number shrinks from 4567
  // to 125.
  const digits = [...number._vectorNums];
  number.text = 125;
  expect(digits[3].destroyed).toBe(true);
  const seen = (): number[] => number._vectorNums.map((digit) => digit._index);
  run(70);
  expect(seen()).toEqual([0, 0, 1]);
  run(600);
  expect(seen()).toEqual([1, 2, 5]);
  // It tells when the first digit, which begins last, stands still; nothing of a number that another one has taken the place of.
  Object.assign(number, { rollMs: 500, nextMs: 200, text: 125 });
  run(880);
  expect(rolled).toHaveBeenCalledTimes(1);
  run(40);
  expect(rolled).toHaveBeenCalledTimes(2);
  number.destroy();
});

describe('a list of functions', () => {
  function open(): PackListView {
    openFunctions([1200, 3000]);
    const view = new PackListView();
    // Entries and names are matched by place. 77 is unknown and drops out together with its name,
    // leaving two; in "3000-1200" the part after the dash is the parameter.
    view.dataSource = Object.assign(new RenderData(), { param1: '1200|77|3000-1200', param2: 'Mở|Không có|Trang' });
    return stage.addChild(view);
  }

  test('leaves out unknown ones, opens the chosen one with its parameter, and goes', () => {
    const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
    const view = open();
    expect([view._list.length, view.height]).toEqual([2, 105]);
    view._list.press(1);
    expect(opened).toHaveBeenCalledWith(3000, 1200, false);
    expect(view.destroyed).toBe(true);
    opened.mockRestore();
  });
});

describe('a tree list', () => {
  // Groups and entries are both 40 high, and the places pressed and scrolled to below count on
  // that.
  class Cell extends Sprite {
    dataSource: unknown;
    constructor() {
      super();
      this.size(200, 40);
      this.addChild(new Sprite()).name = 'selectBox';
    }
  }
  const records = (count: number): RenderData[] => Array.from({ length: count }, () => RenderData.request());

  test('opens one group at a time, chooses entries, and keeps no choice that is gone', () => {
    const tree = stage.addChild(new TreeList());
    tree.size(200, 400);
    Object.assign(tree, { groupRender: Cell, itemRender: Cell });
    const changes: [number, number][] = [];
    tree.on('change', null, () => void changes.push([tree.selectedGroupIndex, tree.selectedItemIndex]));
    const before = RenderData.lent;
    tree.array(records(3), [records(2), records(30), records(0)]);
    const at = (y: number): void => { pointer.down(50, y); pointer.up(50, y); };
    // With all groups closed, 60 lies in the second row, group 1. Once that is open its entries
    // begin at 80, so 100 hits its first entry.
    at(60);
    at(100);
    expect(changes).toEqual([[1, -1], [1, 0]]);
    expect(tree.selectedItem).toBe(tree.getItemData(1, 0));
    // Pressing the row of the open group again must not lose the entry chosen in it.
    at(60);
    expect(tree.selectedItemIndex).toBe(0);
    // An index past the end falls on the last entry: group 0 has two, so 99 becomes 1.
    tree.selectedLocation(0, 99);
    expect(changes.at(-1)).toEqual([0, 1]);
    // A choice far down is scrolled to, and one above it again.
    const isSeen = (): boolean => tree.vScrollBar.value <= place && place + 40 <= tree.vScrollBar.value + 400;
    // Two group rows stand above the entries of group 1, so entry 25 begins at row 27 and entry 1
    // at row 3.
    let place = 40 * 27;
    tree.selectedLocation(1, 25);
    expect(isSeen()).toBe(true);
    place = 40 * 3;
    tree.selectedLocation(1, 1);
    expect(isSeen()).toBe(true);
    tree.selectedLocation(0, -1);
    expect(tree.selectedItem).toBeUndefined();
    tree.selectedLocation(2, -1);
    // Releasing must return all 35 records, those of closed groups too, and reset the choice to
    // -1.
    tree.release();
    expect(RenderData.lent).toBe(before);
    expect([tree.arrayGLen, tree.getGroupData(0), tree.selectedGroupIndex]).toEqual([0, undefined, -1]);
    tree.destroy();
  });

  test('filled anew, the choice stays with whom it fell on, also where groups have come or gone', () => {
    const tree = stage.addChild(Object.assign(new TreeList(), { groupRender: Cell, itemRender: Cell }));
    const [sword, bow, drum] = [{}, {}, {}];
    const fill = (...groups: object[][]): unknown[] => {
      // The group data is new at each filling, so the choice can only be found again by its item.
      fillTree(tree, groups.map((items) => ({ data: {}, items })));
      return [tree.selectedGroupIndex, tree.selectedItem?.data === bow];
    };
    fill([sword], [drum, bow]);
    tree.selectedLocation(1, 1);
    // The fillings run in order, each from the choice that the last one left: bow is followed to
    // group 0, then to group 2. When it is gone, the choice falls to group 0.
    expect([fill([bow, drum]), fill([sword], [drum], [bow]), fill([sword], [drum])]).toEqual([[0, true], [2, true], [0, false]]);
    tree.destroy();
  });
});
