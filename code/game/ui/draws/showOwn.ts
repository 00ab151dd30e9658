import type { Sprite } from '#engine/Sprite';

/** What the player has won himself stands below what others have won, once there is something. */
export function showOwn({ __list: all, __boxMine: own }: { __list: Sprite; __boxMine: Sprite }, count: number): void {
  own.visible = count > 0;
  all.height = (own.visible ? own.y - 8 : own.y + own.height) - all.y;
}
