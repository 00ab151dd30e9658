import { stage } from '#engine/Stage';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { functionTable } from '#game/mainscreen/functionTable';
import { isSeen } from '#game/managers/GuideArrow';

const buttonOf = (funId = 0): Sprite | undefined => {
  const button = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${funId}`)?.target;
  return button?.onStage ? button : undefined;
};

/** Places a hint at a function's button on the main screen, so far from its corner, or at that of the icon that it stands behind. Without such a button it stays as it is. */
export function placeAtButton(hint: Sprite, funId: number, down: number, downOnMobile = down): void {
  const target = buttonOf(funId) ?? buttonOf(functionTable.row(funId)?.owner);
  if (!target || !hint.parent) return;
  const corner = hint.parent.globalToLocal(target.localToGlobal({ x: 0, y: 0 }));
  // At the edge of the screen it stays in view.
  const edge = hint.parent.globalToLocal({ x: stage.width, y: 0 }).x - hint.width * Math.abs(hint.scaleX);
  hint.pos(Math.min(corner.x, edge), corner.y + (stage.onMobile ? downOnMobile : down));
  // The player may have folded the icons away.
  hint.visible = isSeen(target);
}
