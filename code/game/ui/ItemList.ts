import { REG } from '#engine/ClassRegistry';
import type { HandlerLike } from '#engine/Handler';
import { List } from '#engine/List';
import { type Point, type Rectangle, Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { ItemIconRender } from './ItemIconRender';
import { ListEnd } from './ListEnd';
import type { RenderBase } from './RenderBase';
import { RenderData } from './RenderData';

/** So far dots stand out of their cells. */
const DOT_ROOM = 12;
/** So far the marks stand outside the list: they would cover what begins at the top of its first cell, or ends at the foot of the last. */
const OUTSIDE = 10;

/**
 * The list of every grid in the game: each cell in sight is drawn by its own `refresh(index)`. Its records and item cells
 * come from pools; `release` gives both back when the screen is hidden.
 */
export class ItemList<Data = RenderData> extends List<Data> {
  /** Asked with the dragged cell and the cell under the pointer: true when it may be dropped there. */
  acceptDrag: HandlerLike = null;
  /** Carries the drop out; asked with the same two cells. */
  acceptDrop: HandlerLike = null;
  /** Told the dragged cell when it was let go over nothing. */
  releaseDrag: HandlerLike = null;
  _release = false;
  /** Whether something waits in a record: where it is out of sight, the end of the list shows it. */
  waits: ((record: Data) => boolean) | null = null;
  /** Where the marks at its head and its foot stand, if there is no room for them. */
  marksAt: readonly [head: Point, foot: Point] | null = null;
  /** The panel behind it: as high as its rows, so that a place shows below them. */
  sheet: Sprite | null = null;
  /** Where it scrolls without a bar: what is cut off, and the marks at its head and its foot. */
  private frame: Sprite | null = null;
  private ends: readonly ListEnd[] = [];

  constructor() {
    super();
    this.renderHandler = refreshCell;
  }

  /** Small lists stay small: their letters can be read all the same. */
  override get lastingScale(): number { return this.scaleY; }

  override get array(): Data[] { return super.array; }
  override set array(value: Data[] | null | undefined) {
    if (this._release) {
      this._release = false;
      this.rebuildCells();
    }
    super.array = value;
  }

  /**
   * Makes its cells of this class, and knows their records by it from then on. A click selects one where `selectable` is set.
   *
   *     private readonly mails = this.__listEmail.of(EmailRender, 'selectable');
   */
  of<Record>(Cell: new () => RenderBase<Record>, selectable: boolean | 'selectable' = false): ItemList<Record> {
    this.itemRender = Cell;
    this.selectEnable = Boolean(selectable);
    return this as unknown as ItemList<Record>;
  }

  /** Sets the length of the scroll bar's thumb, as a part of the bar, at the end of the frame. */
  setThumbPercent(value: number): void {
    this.callLater(this.applyThumb, value);
  }

  override get vScrollBarSkin(): string | undefined { return super.vScrollBarSkin; }
  override set vScrollBarSkin(value: string | null | undefined) {
    super.vScrollBarSkin = value;
    const bar = this.scrollBar;
    if (!bar) return;
    // While an item is being dragged, the list under it stands still.
    bar.mayDrag = () => Common.dragDropManager?.isLockedFun() ?? true;
    bar.height = this.height;
    if (bar.skin || this.frame) return;
    this.frame = this.addChildAt(new Sprite(), 0);
    this.frame.mouseThrough = true;
    this.frame.addChild(this.content);
    this.clipRect = null;
  }

  override refresh(): void {
    super.refresh();
    // Its screen may still give it room.
    if (this.hidesSome) this.callLater(this.turnPages);
    this.showEnds();
    if (this.sheet) this.sheet.height = Math.min(this.height, this.measureHeight()) + 2 * (this.y - this.sheet.y);
  }

  /** A publisher's tables may hold more than there is room for: the rest stands further on. */
  private turnPages(): void {
    if (this.hidesSome) this.vScrollBarSkin = '';
  }

  protected override scrollChanged(): void {
    super.scrollChanged();
    this.showEnds();
  }

  /** Dots hang out of cells. */
  protected override cutOff(seen: Rectangle | null): void {
    if (!this.frame) return super.cutOff(seen);
    this.frame.clipRect = seen && { x: seen.x - DOT_ROOM, y: seen.y - DOT_ROOM / 2, width: seen.width + 2 * DOT_ROOM, height: seen.height + DOT_ROOM };
  }

  private showEnds(): void {
    const { scrollBar: bar, waits, seenHeight } = this;
    const [value, max] = bar && !bar.skin ? [bar.value, bar.max] : [0, 0];
    if (max > 0 && !this.ends.length) this.ends = ([-1, 1] as const).map((way) => this.addChild(new ListEnd(way, () => this.turn(way))));
    const waiting = max > 0 && waits ? this.array.map((record, i) => (waits(record) ? this.beyond(i) : 0)) : [];
    const middle = Math.round(this.width / 2);
    const places = this.marksAt ?? [{ x: middle, y: -OUTSIDE }, { x: middle, y: seenHeight + OUTSIDE }];
    this.ends.forEach((end, i) => {
      end.show(end.way < 0 ? value > 0 : value < max, waiting.includes(end.way));
      end.pos(places[i].x, places[i].y);
    });
  }

  private turn(way: 1 | -1): void {
    const bar = this.scrollBar;
    if (bar) bar.value += way * Math.max(bar.wheelStep, this.seenHeight - bar.wheelStep);
  }

  /** Gives the records and item cells back to their pools. The next `array` makes new cells. */
  release(): void {
    this.scrollBar?.stopScroll();
    RenderData.releaseList(this as { array?: unknown[] });
    this.giveBackCells();
    this._release = true;
  }

  /** Gives the item cells of a list back that is about to be destroyed. */
  static releaseAndDestroy(list: ItemList<never>): void {
    list.giveBackCells();
  }

  giveBackCells(): void {
    // The last one first: the pool then hands them out in the order of the list, and a window that opens again finds each
    // cell drawn as it needs it.
    const cells = [...this.shownCells, ...this.spare].reverse();
    this.cells.clear();
    this.spare = [];
    for (const cell of cells) {
      if (cell instanceof ItemIconRender) ItemIconRender.release(cell);
      else cell.destroy();
    }
  }

  private applyThumb(value: number): void {
    if (this.scrollBar) this.scrollBar.thumbPercent = value;
  }
}
REG('code/game/ui/ItemList', ItemList);

function refreshCell(cell: { refresh?(index: number): void }, index: number): void {
  cell.refresh?.(index);
}
