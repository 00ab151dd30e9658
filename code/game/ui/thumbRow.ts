import { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';

/** On phones a thumb needs rows, and what is pressed beside them, so high. */
export const THUMB = 52;

/**
 * Makes a row of a list beside the world high enough for a thumb, for its constructor: on phones its ground and its buttons
 * grow, and texts stay in the middle. Windows are drawn as large as the screen, and need none of it.
 */
export function suitThumb(row: Sprite): void {
  const more = THUMB - row.height;
  if (!stage.onMobile || more <= 0) return;
  for (const part of row.children) {
    if (part instanceof Button || part.height >= row.height) part.height += more;
    else part.y += more / 2;
  }
  row.height = THUMB;
}
