import { stage } from '#engine/Stage';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';

/** Places a hint at a function's button on the main screen, so far from its corner. Without such a button it stays as it is. */
export function placeAtButton(hint: Sprite, funId: number, down: number, downOnMobile = down): void {
  const target = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${funId}`)?.target;
  if (!target || !hint.parent) return;
  const corner = hint.parent.globalToLocal(target.localToGlobal({ x: 0, y: 0 }));
  // Icons stand close to the right edge too.
  const edge = hint.parent.globalToLocal({ x: stage.width, y: 0 }).x - hint.width * hint.scaleX;
  hint.pos(Math.min(corner.x, edge), corner.y + (stage.onMobile ? downOnMobile : down));
  hint.visible = true;
}
