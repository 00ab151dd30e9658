import type { Sprite } from '#engine/Sprite';

const FAR = 0.6;

/** A stage of a ladder; `ahead` counts from the one that can be tried, which is 0. The lock of the next tells of all behind it, which step back. */
export function showAhead(cell: { alpha: number; readonly __lock: Sprite }, ahead: number): void {
  cell.__lock.visible = ahead === 1;
  cell.alpha = ahead > 1 ? FAR : 1;
}
