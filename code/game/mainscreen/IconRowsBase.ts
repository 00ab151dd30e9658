import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Anchor } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { iconScale } from './besideThePlates';
import { IconHostBase } from './IconHostBase';

export interface RowsPlan {
  field: number;
  /** The corner or edge of the screen from which the rows grow, and the first icon's distance from it. */
  anchor: Anchor;
  x: number;
  y: number;
  /** Icons in a row on a screen of this width. */
  columns(screenWidth: number): number;
}

export const PITCH_X = 102;
export const PITCH_Y = 112;
const LAY_OUT_AFTER_MS = 50;

/** Large icons in rows, from left to right; the rows stand against their side of the screen. Raises "change" when it takes more rows or fewer. */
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
    const shown = this.keep(({ isShow }) => isShow);
    const isAtFoot = this.plan.anchor.includes('b');
    let row = this.firstRow;
    for (let first = 0; first < shown.length; row++) {
      const cells = this.cells(row, shown.length - first);
      cells.forEach((x, i) => this.place(shown[first + i], Math.round(x), isAtFoot ? -(row + 1) * PITCH_Y : row * PITCH_Y));
      first += cells.length;
    }
    if (row === this.endRow) return;
    this.endRow = row;
    this.event(Events.change);
  }

  protected get firstRow(): number {
    return 0;
  }

  /** Where the icons of a row stand, from left to right; `left` are still to be placed. At least one. */
  protected cells(_row: number, left: number): number[] {
    const { anchor, columns } = this.plan;
    const count = Math.min(left, Math.max(1, columns(Game.scaleWidth)));
    const side = anchor.includes('r') ? 1 : anchor.includes('l') ? 0 : 0.5;
    return Array.from({ length: count }, (_, i) => (i - side * count) * PITCH_X);
  }
}
