import type { Sprite } from '#engine/Sprite';

const FAR = 0.6;
/** On a cell that has stepped back already. */
const FAR_LOCK = 0.4;

/**
 * A step that is reached in its turn; `ahead` counts from the one that can be had now, which is 0. The next one speaks, by its lock
 * where it has one; those behind it step back.
 */
export function showAhead(cell: { alpha: number; readonly __lock?: Sprite }, ahead: number): void {
  const isFar = ahead > 1;
  cell.alpha = isFar ? FAR : 1;
  if (!cell.__lock) return;
  cell.__lock.visible = ahead > 0;
  cell.__lock.alpha = isFar ? FAR_LOCK : 1;
}
