import { Dialog } from '#engine/Dialog';
import type { Sprite } from '#engine/Sprite';

/** The window in which something stands. */
export function windowOf(node: Sprite): Dialog | undefined {
  for (let at: Sprite | null = node; at; at = at.parent) if (at instanceof Dialog) return at;
  return undefined;
}
