import { popupManager } from '#engine/PopupManager';
import { Game } from '#game/Game';
import { isBehind, isEffect } from '#game/managers/DialogManager';

/** Its title stands out so far above a window. */
const TITLE = 18;

/** Where the window in front begins, with its title; nothing while none is open. */
export function windowTop(): number | undefined {
  const front = popupManager.dialogs.findLast((dialog) => popupManager.isOpen(dialog) && !isEffect(dialog) && !isBehind(dialog));
  return front && (Game.scaleHeight - front.height * front.lastingScale) / 2 - TITLE;
}
