import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';

/** Its title stands out so far above a window. */
const TITLE = 18;

/** Where the window in front begins, with its title; nothing while none is open. */
export function windowTop(): number | undefined {
  if (!Common.dlgMgr.isOpenDlg()) return undefined;
  const front = popupManager.dialogs.findLast((dialog) => popupManager.isOpen(dialog));
  return front && (Game.scaleHeight - front.height * front.lastingScale) / 2 - TITLE;
}
