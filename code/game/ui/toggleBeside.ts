import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { DialogClass } from '#game/managers/DialogManager';
import { DialogBase } from './DialogBase';

/** Opens another window at the side of the one in which a page stands, or closes it; with `stays` it shows other data instead. Small screens have no room for two. */
export function toggleBeside(page: Sprite, feature: string, name: string, data?: unknown, stays = false): void {
  let host: Sprite | null = page;
  while (host && !(host instanceof DialogBase)) host = host.parent;
  const dialog = host as DialogBase | null;
  Common.moduleMgr.getScreen(feature, name, (screen) => {
    if (!screen || !dialog?.isPopup) return;
    const Other = screen as DialogClass<DialogBase>;
    const other = Common.dlgMgr.getDialog(Other, true);
    if (!stage.onMobile && Common.layerMgr.haveRoom(dialog, other, Game.scaleWidth)) {
      dialog.sister = other;
      other.sister = dialog;
    } else if (dialog.sister === other) dialog.sister = other.sister = null;
    if (stays) Common.dlgMgr.open(Other, data);
    else Common.dlgMgr.toggleOpenDialog(Other, data);
  });
}
