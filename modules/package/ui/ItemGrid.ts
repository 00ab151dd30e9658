import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Events, type PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { CellMenu } from '#game/ui/CellMenu';
import type { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { ItemList } from '#game/ui/ItemList';
import { RenderData } from '#game/ui/RenderData';

const GAP = 10;
const CELL = 64;
const UNLOCK_MS = 400;

/** One page of item cells in a window of items, and the menu of the cell that was clicked. */
export class ItemGrid extends ItemList {
  private readonly menu: CellMenu;

  constructor(screen: DialogBase, columns: number, rows: number) {
    super();
    this.menu = new CellMenu(screen);
    this.repeatX = columns;
    this.repeatY = rows;
    this.spaceX = GAP;
    this.spaceY = GAP;
    this.itemRender = ItemIconRender.request;
    this.size(columns * (CELL + GAP) - GAP, rows * (CELL + GAP) - GAP);
    this.cellCount = columns * rows;
  }

  readonly cellCount: number;

  /** Makes the page's records, until the window is hidden. */
  open(): void {
    this.array = listOf(this.cellCount, (i) =>
      assign(RenderData.request(), { id: 0, param1: i, allowDragDrop: true, notClickTips: true, isShowBind: true }),
    );
  }

  /** Shows the page that begins with item `first`; cells from `locked` on are not open yet. */
  show(items: readonly Item[], first: number, locked = Infinity): void {
    this.array.forEach((record, i) => {
      fill(record, items[first + i]);
      record.packageLock = !record.data && first + i >= locked;
    });
    this.refresh();
  }

  /** Arranges the page anew; cells that were locked before appear one after another. */
  unlock(arrange: () => void): void {
    const locked = this.array.filter(({ packageLock }) => packageLock);
    arrange();
    for (const [i, record] of locked.filter(({ packageLock }) => !packageLock).entries()) {
      const cell = this.getCell(Number(record.param1)) as ItemIconRender | null;
      if (!cell) continue;
      Tween.clearAll(cell);
      cell.alpha = 0;
      Tween.to(cell, { alpha: 1 }, UNLOCK_MS, null, null, 40 * i);
    }
  }

  /** The record that shows an item. */
  recordOf(id: number): RenderData | undefined {
    return this.array.find(({ data }) => (data as Item | undefined)?.id === id);
  }

  /** Gives a further item the first free cell. The others stay where they are. */
  put(item: Item): void {
    const record = this.array.find(({ data, packageLock }) => !data && !packageLock);
    if (record) fill(record, item);
  }

  /** Draws the cell of an item anew, or empties it when the item has gone. The others stay where they are. */
  redraw(item: Item, isGone = false): void {
    const record = this.recordOf(item.id);
    if (!record) return;
    fill(record, isGone ? undefined : item);
    (this.getCell(Number(record.param1)) as ItemIconRender | null)?.refresh();
  }

  /** The player wears something else: other pieces are better than that. */
  compare(): void {
    for (const record of this.array) record.isShowUpTag = isBetter(record.data as Item | undefined);
    this.refresh();
  }

  /** The cell under the pointer, with its record. */
  cellAt({ target }: PointerEvent): ItemIconRender | undefined {
    for (let node: Sprite | null = target; node && node !== this; node = node.parent) if (node instanceof ItemIconRender) return node;
    return undefined;
  }

  itemAt(event: PointerEvent): Item | undefined {
    return this.cellAt(event)?.dataSource?.data as Item | undefined;
  }

  /** What can be done with the item of a cell. */
  openMenu(event: PointerEvent, showType: number, isBelow = false): void {
    const cell = this.cellAt(event);
    if (cell?.dataSource?.data) this.menu.open(cell, showType, isBelow);
    else this.menu.close();
  }

  closeMenu(): void {
    this.menu.close();
  }

  /** A press anywhere else closes the menu. */
  watchMenu(): void {
    const end = this.menu.watch();
    this.once(Events.hidden, this, () => {
      end();
      this.release();
    });
  }
}

function fill(record: RenderData, item: Item | undefined): void {
  record.id = item?.itemTypeId ?? 0;
  record.data = item;
  record.isShowUpTag = isBetter(item);
  if (!item) record.showUsePoint = false;
}

const isBetter = (item: Item | undefined): boolean => item !== undefined && Logics.itemLogic.checkIsBatter(item);
