import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import type { Point, Rectangle } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { Anchor } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import type { CommonButton } from '#game/ui/button/CommonButton';
import { IconHostBase, isIconSeen } from './IconHostBase';
import type { NotifyData } from './NotifyData';
import { iconScale } from './screenSpace';

interface RowsPlan {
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
  constructor(protected readonly plan: RowsPlan) {
    super(plan.field, LAY_OUT_AFTER_MS);
    const { anchor, x, y } = plan;
    Common.layoutMgr?.register(this, { x, y }, 'abs', anchor, anchor);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.gameResizeChange, this.updateCommonButton);
  }

  /** Where its icons stand on the screen. */
  get areas(): Rectangle[] { return this.icons.map(({ area }) => area); }

  get icons(): { button: CommonButton; area: Rectangle }[] {
    const { anchor, x, y } = this.plan;
    const scale = iconScale();
    const left = x + (anchor.includes('r') ? Game.scaleWidth : anchor.includes('l') ? 0 : Game.scaleWidth / 2);
    const top = y + (anchor.includes('b') ? Game.scaleHeight : 0);
    return [...this.records, this.more.record].filter(({ isShow, funID }) => isShow && this.btns[funID]?.parent)
      .map(({ position, funID }) => ({
        button: this.btns[funID],
        area: { x: left + position.x * scale + 1, y: top + position.y * scale + 1, width: PITCH_X * scale - 2, height: this.pitch - 2 },
      }));
  }

  /** From one row to the next, on the screen. */
  protected get pitch(): number { return PITCH_Y * iconScale(); }

  protected override layOut(): void {
    this.scale = iconScale();
    const shown = this.keep(isIconSeen);
    const places: Point[] = [];
    let row = 0;
    while (places.length < shown.length && row < this.rows) places.push(...this.cells(row++, shown.length - places.length));
    this.arrange(shown, places);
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
    return listOf(count, (i) => ({ x: (i - side * count) * PITCH_X, y }));
  }
}
