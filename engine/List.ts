import { buildNode } from './buildScene';
import { Button } from './Button';
import { Events, type PointerEvent } from './Events';
import { Handler, runHandler, type AnyFunction, type HandlerLike } from './Handler';
import { Image } from './Image';
import type { SceneNode } from './SceneRecord';
import { ScrollBar } from './ScrollBar';
import { type Rectangle, Sprite } from './Sprite';

/** What a list may use of its cells; any node will do. */
export interface ListCell extends Sprite {
  dataSource?: unknown;
  owner?: unknown;
  refresh?(index?: number): void;
  selected?(flag: boolean): void;
}

/** A cell class, a function or handler that makes cells, or a layout's cell template. */
type CellSource = (new () => Sprite) | AnyFunction | Handler | SceneNode | null;

/**
 * Cells in rows and columns, one per record of `array`. With a scroll bar only the cells that can be seen exist, and they
 * are used again for other records: a cell must never be taken for its record.
 */
export class List<Data = unknown> extends Sprite {
  /** Run with (cell, index) to draw a cell; the cell's `owner` and `dataSource` are set before. */
  renderHandler: HandlerLike = null;
  /** Run with the index once per change of the selection. */
  selectHandler: HandlerLike = null;
  /** Run with the index of each cell that is pressed, in place of choosing it: it can be pressed again. */
  pressHandler: HandlerLike = null;
  /** A click selects, or presses. */
  selectEnable = false;
  /** Heads stand over its columns: the cells stay below them, also where no scroll bar is needed. */
  hasHeads = false;
  /** The screen that hosts the list. */
  owner: unknown = null;

  protected readonly content: Sprite = this.addChild(new Sprite());
  /** Cells in use by the index of their record. */
  protected readonly cells = new Map<number, ListCell>();
  /** Cells off the stage, to be used again. */
  protected spare: ListCell[] = [];

  private _array: Data[] = [];
  private _itemRender: CellSource = null;
  private _repeatX = 0;
  private _repeatY = 0;
  private _spaceX = 0;
  private _spaceY = 0;
  private offsetX = 0;
  private offsetY = 0;
  private _selectedIndex = -1;
  private bar: ScrollBar | null = null;
  private cellWidth = 0;
  private cellHeight = 0;
  private columns = 1;
  private rows = 0;
  private lastHeight = 0;

  constructor() {
    super();
    this.content.on(Events.click, this, this.onCellClick);
    this.content.mouseThrough = true;
  }

  // ---- records ----

  /** The array itself, not a copy; call `refresh` after changing it in place. */
  get array(): Data[] { return this._array; }
  set array(value: Data[] | null | undefined) {
    this._array = value ?? [];
    if (this._selectedIndex >= this._array.length) this.changeSelection(-1);
    this.refresh();
  }

  get dataSource(): Data[] { return this.array; }
  set dataSource(value: Data[] | null | undefined) { this.array = value; }

  get length(): number { return this._array.length; }

  getItem(index: number): Data | undefined { return this._array[index]; }

  addItem(record: Data): void {
    this._array.push(record);
    this.refresh();
  }

  changeItem(index: number, record: Data): void {
    if (index < 0 || index >= this._array.length) return;
    this._array[index] = record;
    this.drawCell(index);
  }

  deleteItem(index: number): void {
    if (index < 0 || index >= this._array.length) return;
    this._array.splice(index, 1);
    if (this._selectedIndex >= this._array.length) this.changeSelection(-1);
    this.refresh();
  }

  // ---- cells ----

  get itemRender(): CellSource { return this._itemRender; }
  set itemRender(value: CellSource) {
    if (value === this._itemRender) return;
    this._itemRender = value;
    this.rebuildCells();
  }

  /** The cell that shows a record now, or null when it is not in sight. */
  getCell(index: number): ListCell | null {
    return this.cells.get(index) ?? null;
  }

  /** All cells in sight, in the order of their records. */
  get shownCells(): ListCell[] {
    return [...this.cells].sort(([a], [b]) => a - b).map(([, cell]) => cell);
  }

  /** Draws every cell in sight again from its record. */
  refresh(): void {
    this.layOut();
    this.showCells(true);
    const height = this.height;
    if (height === this.lastHeight) return;
    this.lastHeight = height;
    if (!this.hasHeight) this.raiseResize();
  }

  // ---- selection ----

  get selectedIndex(): number { return this._selectedIndex; }
  set selectedIndex(value: number) {
    const index = value >= 0 && value < this._array.length ? value : -1;
    if (index === this._selectedIndex) return;
    this.changeSelection(index);
    if (index >= 0) this.bringInSight(index);
    this.tellChoice();
  }

  /**
   * Chooses a record and tells it, also where the same place was chosen before: its records are new ones, or the screen has opened anew.
   * Of one that is only drawn again (`isRedrawn`) the list stays where the player has scrolled it.
   */
  chooseAnew(index: number, isRedrawn = false): void {
    if (isRedrawn && index === this._selectedIndex) return this.tellChoice();
    this.changeSelection(-1);
    this.selectedIndex = index;
  }

  private tellChoice(): void {
    runHandler(this.selectHandler, this._selectedIndex);
    this.event(Events.change);
  }

  get selectedItem(): Data | undefined { return this._array[this._selectedIndex]; }
  set selectedItem(value: Data | undefined) { this.selectedIndex = this._array.indexOf(value as Data); }

  // ---- geometry ----

  /** Cells in a row; 0: as many as fit. */
  get repeatX(): number { return this._repeatX; }
  set repeatX(value: number) { this._repeatX = value; this.refreshLater(); }

  /** Rows in sight; 0: as many as fit, or all without a height. */
  get repeatY(): number { return this._repeatY; }
  set repeatY(value: number) { this._repeatY = value; this.refreshLater(); }

  get spaceX(): number { return this._spaceX; }
  set spaceX(value: number) { this._spaceX = value; this.refreshLater(); }

  get spaceY(): number { return this._spaceY; }
  set spaceY(value: number) { this._spaceY = value; this.refreshLater(); }

  /** Place of the first cell. */
  setOffset(x: number, y: number): void {
    this.offsetX = x;
    this.offsetY = y;
    this.refreshLater();
  }

  // ---- scrolling ----

  /** Picture of the scroll bar; "" scrolls without one. Never set: the list does not scroll. */
  get vScrollBarSkin(): string | undefined { return this.bar?.skin; }
  set vScrollBarSkin(value: string | null | undefined) {
    if (value === null || value === undefined) {
      this.dropScrollBar();
      return;
    }
    if (!this.bar) {
      this.bar = this.addChild(new ScrollBar());
      this.bar.attach(this);
      this.bar.on(Events.change, this, this.scrollChanged);
    }
    this.bar.skin = value;
    this.refreshLater();
  }

  get scrollBar(): ScrollBar | null { return this.bar; }
  get vScrollBar(): ScrollBar | null { return this.bar; }

  /** Brings the row of a record to the top, as far as the list scrolls. */
  scrollTo(index: number): void {
    this.settle();
    if (this.bar) this.bar.value = Math.floor(index / this.columns) * this.stepY;
  }

  /** Scrolls no further than is needed to see all of a record's row. */
  private bringInSight(index: number): void {
    const { bar } = this;
    if (!bar) return;
    this.settle();
    const top = Math.floor(index / this.columns) * this.stepY;
    const end = top + this.offsetY + this.cellHeight - this.seenHeight;
    if (bar.value > top || bar.value < end) bar.value = bar.value > top ? top : end;
  }

  // ---- what the game's own lists change ----

  protected makeCell(): ListCell {
    const source = this._itemRender;
    if (!source) return new Sprite();
    if (source instanceof Handler) return source.run() as ListCell;
    if (typeof source === 'function') return (isCellClass(source) ? new source() : (source as () => unknown)()) as ListCell;
    return buildNode(source);
  }

  /** The cell that tells the size of all; it is used for a record afterwards. */
  protected firstCell(): ListCell {
    const cell = this.makeCell();
    this.spare.push(cell);
    return cell;
  }

  protected scrollChanged(): void {
    this.showCells(false);
  }

  /** Throws all cells away, to make new ones when they are needed. */
  protected rebuildCells(): void {
    for (const cell of this.cells.values()) cell.destroy();
    for (const cell of this.spare) cell.destroy();
    this.cells.clear();
    this.spare = [];
    this.cellWidth = this.cellHeight = 0;
    if (this._array.length) this.refreshLater();
  }

  override destroy(destroyChildren = true): void {
    if (destroyChildren) for (const cell of this.spare) cell.destroy();
    this.spare = [];
    super.destroy(destroyChildren);
  }

  protected override sizeChanged(): void {
    this.refreshLater();
  }

  protected override measureWidth(): number {
    this.settle();
    return this.cellWidth && this._array.length ? this.offsetX + Math.min(this.columns, this._array.length) * this.stepX - this._spaceX : 0;
  }

  protected override measureHeight(): number {
    this.settle();
    const rows = Math.min(this.rows, Math.ceil(this._array.length / this.columns));
    return this.cellHeight && rows ? this.offsetY + rows * this.stepY - this._spaceY : 0;
  }

  private get stepX(): number { return this.cellWidth + this._spaceX; }
  private get stepY(): number { return this.cellHeight + this._spaceY; }

  private stale = false;

  /** Settings come one by one: lay out once after them. */
  private refreshLater(): void {
    // An empty list still has its bar.
    if (!this._array.length && !this.bar) return;
    this.stale = true;
    this.callLater(this.settle);
  }

  private settle(): void {
    if (this.stale) this.refresh();
  }

  private layOut(): void {
    this.stale = false;
    const count = this._array.length;
    if (count && !this.cellWidth) {
      const cell = this.cells.values().next().value ?? this.spare[0] ?? this.firstCell();
      this.cellWidth = cell.width;
      this.cellHeight = cell.height;
    }
    const room = this.hasWidth ? this.width - this.offsetX - this.barWidth : 0;
    const across = this.hasWidth ? Math.max(1, Math.floor((room + this._spaceX) / (this.stepX || 1))) : 0;
    this.columns = this._repeatX || across || (this._repeatY ? Math.max(1, Math.ceil(count / this._repeatY)) : 1);
    const allRows = Math.ceil(count / this.columns);
    const down = this.hasHeight ? Math.max(1, Math.floor((this.height - this.offsetY + this._spaceY) / (this.stepY || 1))) : 0;
    this.rows = this._repeatY || down || allRows;
    const bar = this.bar;
    if (bar) {
      const seen = this.seenHeight;
      const all = allRows * this.stepY - this._spaceY + this.offsetY;
      bar.max = Math.max(0, all - seen);
      bar.thumbPercent = all > 0 ? seen / all : 1;
      bar.wheelStep = Math.max(40, this.stepY);
      bar.height = seen;
      this.content.x = this.hasWidth && !this.hasHeads ? bar.shareOf(this.width - this.offsetX - this.columns * this.stepX + this._spaceX) : 0;
      // A list as wide as its cells has the bar beside them.
      bar.x = this.hasWidth ? this.width - this.barWidth : this.offsetX + this.columns * this.stepX - this._spaceX;
      this.cutOff({ x: 0, y: 0, width: this.hasWidth ? this.width : bar.x + this.barWidth, height: seen });
    }
  }

  /** Shows no more of the cells than this. */
  protected cutOff(seen: Rectangle | null): void {
    this.clipRect = seen;
  }

  /** Where a record lies that cannot be seen: -1 above, 1 below; 0: it can. */
  protected beyond(index: number): -1 | 0 | 1 {
    const middle = this.offsetY + (Math.floor(index / this.columns) + 0.5) * this.stepY - (this.bar?.value ?? 0);
    return middle < 0 ? -1 : middle > this.seenHeight ? 1 : 0;
  }

  /** Room that the bar takes from the cells. */
  private get barWidth(): number {
    return this.bar?.skin ? this.bar.width : 0;
  }

  /** Some records find no place, and nothing would ever show them. */
  protected get hidesSome(): boolean {
    this.settle();
    return !this.bar && this._array.length > this.rows * this.columns;
  }

  protected get seenHeight(): number {
    return this.hasHeight ? this.height : this.offsetY + this.rows * this.stepY - this._spaceY;
  }

  /** Gives the records in sight their cells. */
  private showCells(redraw: boolean): void {
    const { bar, columns, stepX, stepY, cells } = this;
    const scroll = bar?.value ?? 0;
    this.content.y = -scroll;
    const firstRow = bar ? Math.max(0, Math.floor((scroll - this.offsetY) / (stepY || 1))) : 0;
    const lastRow = bar ? Math.ceil((scroll + this.seenHeight - this.offsetY) / (stepY || 1)) : this.rows;
    const first = firstRow * columns;
    const end = Math.min(this._array.length, lastRow * columns);
    for (const [index, cell] of cells) {
      if (index >= first && index < end) continue;
      cells.delete(index);
      this.spare.push(cell);
    }
    for (let index = first; index < end; index++) {
      const known = cells.get(index);
      const cell = known ?? this.spare.pop() ?? this.makeCell();
      cell.pos(this.offsetX + (index % columns) * stepX, this.offsetY + Math.floor(index / columns) * stepY);
      if (known && !redraw) continue;
      cells.set(index, cell);
      if (cell.parent !== this.content) this.content.addChild(cell);
      this.drawCell(index);
    }
    for (const cell of this.spare) if (cell.parent) cell.removeSelf();
  }

  private drawCell(index: number): void {
    const cell = this.cells.get(index);
    if (!cell) return;
    cell.owner = this;
    cell.dataSource = this._array[index];
    this.markCell(cell, index);
    runHandler(this.renderHandler, cell, index);
  }

  private markCell(cell: ListCell, index: number): void {
    const chosen = index === this._selectedIndex;
    // All of a cell can be pressed, not only the buttons on it.
    if (this.selectEnable) cell.mouseEnabled = true;
    const mark = cell.getChildByName('selectBox');
    if (mark) mark.visible = chosen;
    // A tab's mark has no picture: its button takes the chosen look instead.
    if (mark instanceof Image && !mark.skin) for (const child of cell.children) if (child instanceof Button) child.selected = chosen;
    cell.selected?.(chosen);
  }

  private changeSelection(index: number): void {
    const before = this._selectedIndex;
    this._selectedIndex = index;
    this.drawCell(before);
    this.drawCell(index);
  }

  private onCellClick(event: PointerEvent): void {
    if (!this.selectEnable) return;
    for (const [index, cell] of this.cells) {
      if (cell.contains(event.target)) {
        this.press(index);
        return;
      }
    }
  }

  /** What a click on a cell does. */
  press(index: number): void {
    if (this.pressHandler) runHandler(this.pressHandler, index);
    else this.selectedIndex = index;
  }

  private dropScrollBar(): void {
    this.bar?.destroy();
    this.bar = null;
    this.cutOff(null);
    this.content.pos(0, 0);
    this.refreshLater();
  }
}

function isCellClass(source: AnyFunction | (new () => Sprite)): source is new () => Sprite {
  return source.prototype instanceof Sprite || source === Sprite;
}
