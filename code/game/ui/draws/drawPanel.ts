import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import { showLook } from '#game/ui/buttonLooks';

/** What the player has won himself stands below what others have won, once there is something. */
export function showOwn({ __list: all, __boxMine: own }: { __list: Sprite; __boxMine: Sprite }, count: number): void {
  own.visible = count > 0;
  all.height = (own.visible ? own.y - 8 : own.y + own.height) - all.y;
}

/** Gold is the most draws that he can pay for. */
export function showDraws({ __btn: once, __btnten: ten }: { __btn: Button; __btnten: Button }, hasOne: boolean, hasTen: boolean): void {
  showLook(once, hasTen ? 'quiet' : hasOne ? 'gold' : 'pale');
  showLook(ten, hasTen ? 'gold' : 'pale');
}
