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

const PITCH_X = 102;
const PITCH_Y = 112;
const LAY_OUT_AFTER_MS = 50;

/** Large icons in rows, from left to right; the rows stand against their side of the screen. */
export abstract class IconRowsBase extends IconHostBase {
  constructor(private readonly plan: RowsPlan) {
    super(plan.field, LAY_OUT_AFTER_MS);
    const { anchor, x, y } = plan;
    Common.layoutMgr?.register(this, { x, y }, 'abs', anchor, anchor);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.gameResizeChange, this.updateCommonButton);
  }

  protected override layOut(): void {
    const { anchor, columns } = this.plan;
    this.scale = iconScale();
    const shown = this.keep(({ isShow }) => isShow);
    const perRow = Math.max(1, columns(Game.scaleWidth));
    const side = anchor.includes('r') ? 1 : anchor.includes('l') ? 0 : 0.5;
    shown.forEach((record, i) => {
      const row = Math.floor(i / perRow);
      const inRow = Math.min(perRow, shown.length - row * perRow);
      const y = anchor.includes('b') ? -(row + 1) * PITCH_Y : row * PITCH_Y;
      this.place(record, Math.round(((i % perRow) - side * inRow) * PITCH_X), y);
    });
  }
}
