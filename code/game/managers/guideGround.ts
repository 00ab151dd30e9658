import { Button } from '#engine/Button';
import { popupManager } from '#engine/PopupManager';
import { RichText } from '#engine/RichText';
import type { Rectangle, Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { standing } from '#game/mainscreen/screenPlan';
import { standingGround } from '#game/mainscreen/screenSpace';
import { CommonButton } from '#game/ui/button/CommonButton';
import { screenRectangle } from './LayoutManager';

/** What lies around a target of the guide. */
export interface GuideGround {
  /** The player reads it: no words of the guide lie over it. */
  read: Rectangle[];
  /** Buttons, and what stands on the screen for good: rather free as well. */
  other: Rectangle[];
}

/** A target stands in a window or in one of the main screen's panels, among what is written there; or among icons. Behind a window nobody reads. */
export function groundAround(target: Sprite): GuideGround {
  const isOnScreen = Game.uiSprite.contains(target);
  const ground: GuideGround = { read: [], other: isOnScreen ? standingGround() : [] };
  let holder: Sprite | undefined = popupManager.dialogs.find((dialog) => dialog.contains(target));
  for (const { view, at } of standing()) {
    if (view.contains(target)) holder ??= view;
    else if (isOnScreen || !Game.uiSprite.contains(view)) ground.read.push(at);
  }
  holder ??= Game.uiSprite.children.find((view) => view.contains(target));
  if (holder) collect(holder, target, ground);
  return ground;
}

function collect(node: Sprite, target: Sprite, ground: GuideGround): void {
  if (!node.visible || node === target) return;
  // Icons bear their names.
  if (node instanceof Button) (node instanceof CommonButton ? ground.read : ground.other).push(screenRectangle(node, Common.GLOBAL_UI_SCALE));
  else if (node instanceof Text || node instanceof RichText) {
    if (node.text && node.isSeen) ground.read.push(screenRectangle(node, Common.GLOBAL_UI_SCALE, node.written));
  } else for (const child of node.children) collect(child, target, ground);
}
