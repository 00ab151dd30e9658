import type { Rectangle, Sprite } from '#engine/Sprite';

/** A dialog that can stand beside another one. */
export interface Sistered extends Sprite {
  sister?: Sistered | null;
  /** 1 right of the sister, -1 left, 0 the side left over. */
  _sisterPosition: number;
  _sisterOffsetY: number;
  isPopup: boolean;
  updateViewport(): void;
}

/** So wide is a window's frame. */
const FRAME = 36;

/** Where dialogs stand on the screen. */
export class LayerManager {
  /** Centres a dialog in an area of the screen; with its shown sister, the two side by side as one group. */
  center(dialog: Sistered, { offsetX, offsetY, width, height }: { offsetX: number; offsetY: number; width: number; height: number }): void {
    const area = { x: offsetX, y: offsetY, width, height };
    const sister = dialog.sister;
    if (!sister?.isPopup) return stand(dialog, middle(area.x, area.width, dialog.width), area, 0);
    const leftFirst = dialog._sisterPosition === -1 || (dialog._sisterPosition === 0 && sister._sisterPosition === 1);
    const [left, right] = leftFirst ? [dialog, sister] : [sister, dialog];
    // Where there is no room for both, the left one stands whole, over the right one's frame.
    const missing = left.width + right.width - area.width;
    const x = Math.max(area.x, middle(area.x, area.width, left.width + right.width));
    stand(left, x, area, left._sisterOffsetY);
    stand(right, x + left.width - Math.max(0, Math.min(FRAME, missing)), area, right._sisterOffsetY);
  }
}

function stand(dialog: Sistered, x: number, area: Rectangle, shift: number): void {
  dialog.pos(Math.round(x + dialog.pivotX), Math.round(middle(area.y, area.height, dialog.height) + shift + dialog.pivotY));
  dialog.updateViewport();
}

/** An odd rest drops its half pixel; what is larger than the area stands out on both sides. */
function middle(from: number, space: number, size: number): number {
  return from + (Math.trunc(space - size) >> 1);
}
