import { REG } from '#engine/ClassRegistry';
import { Events, type PointerEvent } from '#engine/Events';
import type { ListCell } from '#engine/List';
import { ScrollBar } from '#engine/ScrollBar';
import { Sprite } from '#engine/Sprite';
import { RenderData } from './RenderData';

type CellClass = new () => ListCell;

/** A group, or an entry of the open group, at its place in the column. */
interface Row {
  group: number;
  /** -1: the group itself. */
  item: number;
  y: number;
  height: number;
}

const GROUP = -1;

/**
 * A column of groups, one of which is open and shows its entries. The choice is an entry, or the open group alone. Raises
 * "change" when it changes. Only the cells in sight exist.
 */
export class TreeList<Data = RenderData> extends Sprite {
  groupRender: CellClass | null = null;
  itemRender: CellClass | null = null;
  /** The function that the list belongs to. */
  fun = 0;
  /** Opening a group chooses its last entry. */
  gDefaultSelectLastIndex = false;
  /** A group that stands alone has its heading all the same: nothing else tells what it is. */
  keepsHeading = false;
  /** The panel behind it: as high as its rows, so that a place shows below them. */
  sheet: Sprite | null = null;
  /** Gap between rows and their place from the left; without `selectEnable` clicks choose nothing. */
  readonly list = new RowSettings(() => this.callLater(this.layOut));

  private groups: Data[] = [];
  private items: Data[][] = [];
  private rows: Row[] = [];
  private groupIndex = -1;
  private itemIndex = -1;
  /** The open group was clicked again: its entries are hidden, the choice stays. */
  private folded = false;
  private readonly content = this.addChild(new Sprite());
  private readonly bar = this.addChild(new ScrollBar());
  private readonly cells = new Map<string, ListCell>();
  private readonly spare = new Map<CellClass, ListCell[]>();
  private readonly sizes = new Map<CellClass, { width: number; height: number }>();

  constructor() {
    super();
    this.content.mouseThrough = true;
    this.content.on(Events.click, this, this.onCellClick);
    this.bar.attach(this);
    this.bar.on(Events.change, this, this.showRows);
  }

  // ---- data ----

  /** New content. A choice that no longer exists is given up. */
  array(groups: Data[], children: Data[][]): void {
    this.groups = groups;
    this.items = children;
    if (this.groupIndex >= groups.length) this.groupIndex = this.itemIndex = -1;
    else if (this.itemIndex >= this.getArrayGILen(this.groupIndex)) this.itemIndex = -1;
    this.layOut();
  }

  get arrayGLen(): number { return this.groups.length; }
  getArrayGILen(group: number): number { return this.items[group]?.length ?? 0; }
  getGroupData(group: number): Data | undefined { return this.groups[group]; }
  getItemData(group: number, child: number): Data | undefined { return this.items[group]?.[child]; }

  refresh(): void {
    for (const row of this.rows) this.drawRow(row);
  }

  updateItem(group: number, child: number): void {
    const row = this.rows.find((candidate) => candidate.group === group && candidate.item === child);
    if (row) this.drawRow(row);
  }

  /** Gives all records back to their pool. */
  release(): void {
    for (const record of [...this.groups, ...this.items.flat()]) if (record instanceof RenderData) RenderData.release(record);
    this.groups = [];
    this.items = [];
    this.groupIndex = this.itemIndex = -1;
    this.layOut();
  }

  // ---- choice ----

  get selectedGroupIndex(): number { return this.groupIndex; }
  get selectedItemIndex(): number { return this.itemIndex; }
  get selectedItem(): Data | undefined { return this.getItemData(this.groupIndex, this.itemIndex); }

  /** The cell of the choice, while it is in sight. */
  get selectedCell(): Sprite | undefined { return this.cells.get(keyOf({ group: this.groupIndex, item: this.itemIndex })); }

  /** Opens a group and chooses an entry of it, or none with -1. */
  selectedLocation(group: number, child: number): void {
    if (!this.groups[group]) return;
    this.groupIndex = group;
    this.itemIndex = Math.min(Math.max(-1, child), this.getArrayGILen(group) - 1);
    this.folded = false;
    this.layOut();
    this.reveal();
    this.event(Events.change);
  }

  /** Scrolls as far as it takes to see the choice, and what was opened with it. */
  private reveal(): void {
    const row = this.rows.find(({ group, item }) => group === this.groupIndex && item === this.itemIndex);
    if (!row) return;
    const { bar, height } = this;
    bar.value = Math.min(Math.max(bar.value, row.y + row.height - height), row.y);
  }

  // ---- scrolling ----

  get vScrollBar(): ScrollBar { return this.bar; }
  get vScrollBarSkin(): string { return this.bar.skin; }
  set vScrollBarSkin(value: string) { this.bar.skin = value; }

  scrollTo(_x: number, y: number): void {
    this.bar.value = y;
  }

  override destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    for (const cells of this.spare.values()) for (const cell of cells) cell.destroy();
    this.spare.clear();
    super.destroy(destroyChildren);
  }

  protected override sizeChanged(): void {
    this.callLater(this.layOut);
  }

  private onCellClick(event: PointerEvent): void {
    if (!this.list.selectEnable) return;
    const row = this.rows.find((candidate) => this.cells.get(keyOf(candidate))?.contains(event.target));
    if (!row) return;
    if (row.item !== GROUP) {
      if (row.item !== this.itemIndex) this.selectedLocation(row.group, row.item);
    } else if (row.group === this.groupIndex) {
      this.folded = !this.folded;
      this.layOut();
    } else {
      this.selectedLocation(row.group, this.gDefaultSelectLastIndex ? this.getArrayGILen(row.group) - 1 : -1);
    }
  }

  private layOut(): void {
    this.rows = [];
    let [y, widest] = [0, 0];
    const add = (group: number, item: number, cell: CellClass | null): void => {
      const { width, height } = cell ? this.sizeOf(cell) : { width: 0, height: 0 };
      widest = Math.max(widest, width);
      this.rows.push({ group, item, y, height });
      y += height + this.list.spaceY;
    };
    // There is nothing to open or close in a group that stands alone.
    const isAlone = !this.keepsHeading && this.groups.length === 1 && this.getArrayGILen(0) > 0;
    this.groups.forEach((_, group) => {
      if (!isAlone) add(group, GROUP, this.groupRender);
      if (isAlone || (group === this.groupIndex && !this.folded)) this.items[group]?.forEach((_item, item) => add(group, item, this.itemRender));
    });
    const { bar, width, height } = this;
    const all = Math.max(0, y - this.list.spaceY);
    bar.height = height;
    bar.x = width - (bar.skin ? bar.width : 0);
    bar.max = Math.max(0, all - height);
    bar.thumbPercent = all ? height / all : 1;
    this.content.x = bar.shareOf(width - this.list.left - widest);
    this.clipRect = { x: 0, y: 0, width, height };
    if (this.sheet && this.visible) this.sheet.height = Math.min(height, all) + 2 * (this.y - this.sheet.y);
    for (const key of [...this.cells.keys()]) if (!this.rows.some((row) => keyOf(row) === key)) this.putAway(key);
    this.showRows();
    this.refresh();
  }

  /** Gives the rows in sight their cells and takes them from the others. */
  private showRows(): void {
    const top = this.bar.value;
    this.content.y = -top;
    for (const row of this.rows) {
      const key = keyOf(row);
      const seen = row.y + row.height > top && row.y < top + this.height;
      const cell = this.cells.get(key);
      if (!seen) {
        if (cell) this.putAway(key);
      } else if (cell) {
        cell.y = row.y;
      } else {
        const made = this.takeCell(row.item === GROUP ? this.groupRender : this.itemRender);
        made.mouseEnabled = this.list.selectEnable;
        this.cells.set(key, made);
        this.content.addChild(made).pos(this.list.left, row.y);
        this.drawRow(row);
      }
    }
  }

  private drawRow(row: Row): void {
    const cell = this.cells.get(keyOf(row));
    if (!cell) return;
    const isGroup = row.item === GROUP;
    const chosen = row.group === this.groupIndex && (isGroup || row.item === this.itemIndex);
    cell.owner = this;
    // All of a cell can be pressed, not only the buttons on it.
    if (this.list.selectEnable) cell.mouseEnabled = true;
    cell.dataSource = isGroup ? this.groups[row.group] : this.items[row.group][row.item];
    const mark = cell.getChildByName('selectBox');
    if (mark) mark.visible = chosen;
    cell.selected?.(chosen);
    cell.refresh?.(isGroup ? row.group : row.item);
  }

  private takeCell(cell: CellClass | null): ListCell {
    if (!cell) return new Sprite();
    return this.spare.get(cell)?.pop() ?? new cell();
  }

  private putAway(key: string): void {
    const cell = this.cells.get(key)!;
    this.cells.delete(key);
    cell.removeSelf();
    const made = cell.constructor as CellClass;
    this.spare.set(made, [...(this.spare.get(made) ?? []), cell]);
  }

  private sizeOf(cell: CellClass): { width: number; height: number } {
    let size = this.sizes.get(cell);
    if (!size) {
      const first = this.takeCell(cell);
      this.sizes.set(cell, (size = { width: first.width, height: first.height }));
      this.spare.set(cell, [...(this.spare.get(cell) ?? []), first]);
    }
    return size;
  }
}
REG('code/game/ui/TreeList', TreeList);

/** What screens set on the inner list. */
class RowSettings {
  selectEnable = true;
  private _spaceY = 0;
  private _left = 0;

  constructor(private readonly changed: () => void) {}

  get spaceY(): number { return this._spaceY; }
  set spaceY(value: number) { this._spaceY = value; this.changed(); }

  get left(): number { return this._left; }
  set left(value: number) { this._left = value; this.changed(); }
}

const keyOf = ({ group, item }: Pick<Row, 'group' | 'item'>): string => `${group}:${item}`;
