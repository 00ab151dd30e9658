/*
 * Picks the phone's or the desktop's button, and gives undefined while its view is missing or it
 * is off the stage.
 */
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Logics } from '#game/Logics';

/** The button that hints stand beside. */
export function hintAnchor(): Sprite | undefined {
  const { mainScreenLogic } = Logics;
  const button = stage.onMobile ? mainScreenLogic.mobileSwitchView?.getBtnAscensionPos() : mainScreenLogic.mainstatusView?.getBtnPromotePos();
  return button?.onStage ? button : undefined;
}
