import { Events } from '#engine/Events';
import type { Point } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { Anchor } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { IconHostBase } from './IconHostBase';
import type { NotifyData } from './NotifyData';
import { iconScale } from './screenSpace';

export interface RowsPlan {
  field: number;
  /** The corner or edge of the screen from which the rows grow, and the first icon's distance from it. */
  anchor: Anchor;
  x: number;
  y: number;
  /** Icons in a row. */
  columns: number;
}

export const PITCH_X = 102;
export const PITCH_Y = 112;
const LAY_OUT_AFTER_MS = 50;

/** Large icons in rows, from left to right; the rows stand against their side of the screen. Raises "change" when they have their places. */
export abstract class IconRowsBase extends IconHostBase {
  /** Where the icons end. */
  endRow = 0;

  constructor(protected readonly plan: RowsPlan) {
    super(plan.field, LAY_OUT_AFTER_MS);
    const { anchor, x, y } = plan;
    Common.layoutMgr?.register(this, { x, y }, 'abs', anchor, anchor);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.gameResizeChange, this.updateCommonButton);
  }

  protected override layOut(): void {
    this.scale = iconScale();
    const shown = this.keep(({ isShow, isOpen, distribute }) => isShow && (isOpen || !distribute));
    const places: Point[] = [];
    let row = 0;
    while (places.length < shown.length && row < this.rows) places.push(...this.cells(row++, shown.length - places.length));
    this.arrange(shown, places);
    this.endRow = row;
    this.event(Events.change);
  }

  /** So many rows may stand there. */
  protected get rows(): number { return Infinity; }

  protected arrange(shown: readonly NotifyData[], places: readonly Point[]): void {
    places.forEach(({ x, y }, i) => this.place(shown[i], Math.round(x), Math.round(y)));
  }

  /** Where the icons of a row stand, from left to right; `left` are still to be placed. */
  protected cells(row: number, left: number): Point[] {
    const { anchor, columns } = this.plan;
    const count = Math.min(left, columns);
    const side = anchor.includes('r') ? 1 : anchor.includes('l') ? 0 : 0.5;
    const y = anchor.includes('b') ? -(row + 1) * PITCH_Y : row * PITCH_Y;
    return Array.from({ length: count }, (_, i) => ({ x: (i - side * count) * PITCH_X, y }));
  }
}
