import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import type { DialogClass } from '#game/managers/DialogManager';
import type { DialogBase } from '#game/ui/DialogBase';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { profileHub } from '../profileHub';

/** The character panel. */
export class ProfileDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = profileHub;

  /** Opens another window at the panel's side, or closes it. Small screens have no room for two. */
  toggleBeside(feature: string, name: string): void {
    Common.moduleMgr.getScreen(feature, name, (screen) => {
      if (!screen || !this.isPopup) return;
      const Other = screen as DialogClass<DialogBase>;
      const other = Common.dlgMgr.getDialog(Other, true);
      if (!stage.onMobile && Common.layerMgr.haveRoom(this, other, Game.scaleWidth)) {
        this.sister = other;
        other.sister = this;
      } else if (this.sister === other) this.sister = other.sister = null;
      Common.dlgMgr.toggleOpenDialog(Other);
    });
  }
}
