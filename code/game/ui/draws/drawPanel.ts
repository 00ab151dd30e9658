import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import { showLook } from '#game/ui/buttonLooks';

/** What the player has won himself stands below what others have won, once there is something. Before all, the list says that nobody has. */
export function placeWinners(
  { __list: all, __boxMine: own, __noWinner: none }: { __list: Sprite; __boxMine: Sprite; __noWinner: Sprite },
  count: { all: number; own: number },
): void {
  none.visible = !count.all;
  own.visible = count.own > 0;
  all.height = (own.visible ? own.y - 8 : own.y + own.height) - all.y;
}

/** Gold is the most draws that he can pay for. */
export function showDraws({ __btn: once, __btnten: ten }: { __btn: Button; __btnten: Button }, hasOne: boolean, hasTen: boolean): void {
  showLook(once, hasTen ? 'quiet' : hasOne ? 'gold' : 'pale');
  showLook(ten, hasTen ? 'gold' : 'pale');
}
