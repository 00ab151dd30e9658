import { popupManager } from '#engine/PopupManager';
import { Game } from '#game/Game';
import { isBehind, isEffect } from '#game/managers/DialogManager';

/** Its title stands out so far above a window. */
const TITLE = 18;

/** Where each open window begins, with its title; the one in front is the last. */
export const windowTops = (): number[] =>
  popupManager.dialogs
    .filter((dialog) => popupManager.isOpen(dialog) && dialog.visible && !isEffect(dialog) && !isBehind(dialog))
    .map((dialog) => (Game.scaleHeight - dialog.height * dialog.lastingScale) / 2 - TITLE);
