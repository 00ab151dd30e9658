import type { Dialog } from '#engine/Dialog';
import { popupManager } from '#engine/PopupManager';
import type { Rectangle } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isBehind, isEffect } from '#game/managers/DialogManager';
import { screenRectangle } from '#game/managers/LayoutManager';

/** Its title stands out so far above a window. */
const TITLE = 18;

/** Where each open window begins, with its title; the one in front is the last. Menus stand at a side, but for who speaks. */
export const windowTops = (): number[] =>
  popupManager.dialogs
    .filter((dialog) => isSeen(dialog) && (dialog.isPopupCenter || Logics.npcLogic.isTalking))
    .map((dialog) => (Game.scaleHeight - dialog.height * dialog.lastingScale) / 2 - TITLE);

/** Where the menu stands that was opened last: beside what has opened it. */
export function menuArea(): Rectangle | undefined {
  const menu = popupManager.dialogs.findLast((dialog) => !dialog.isPopupCenter && isSeen(dialog));
  return menu && screenRectangle(menu, Common.GLOBAL_UI_SCALE);
}

const isSeen = (dialog: Dialog): boolean => popupManager.isOpen(dialog) && dialog.visible && !isEffect(dialog) && !isBehind(dialog);
