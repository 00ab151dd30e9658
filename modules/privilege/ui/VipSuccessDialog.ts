/*
 * Shows the pictures of the VIP level just taken over a darkened background and closes itself when
 * the countdown of ten seconds ends. `vipLev` is read once on opening, so it has to be the new
 * level by then.
 */
import { StringTable } from '#game/data/StringTable';
import { darken } from '#game/ui/darken';
import { StringUtils } from '#game/utils/StringUtils';
import { VipSuccessDialogUI } from '#layouts/privilege/VipSuccessDialogUI';
import { privilegeModule } from '../PrivilegeModule';

const STAYS_S = 10;

/** Celebrates the VIP level whose gift was taken. Only time takes it away. */
export class VipSuccessDialog extends VipSuccessDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    // The darkening goes when the dialog does.
    this.whileShown(() => dark.destroy());
    const { vipLev } = privilegeModule;
    this.__imgtype.skin = `vipsuccessdlg/vip${vipLev}.png`;
    this.__privitype.skin = `vipsuccessdlg/type${vipLev}.png`;
    this.countSeen(STAYS_S, (left) => {
      this.__desc.text = StringUtils.format(StringTable.AUTO_CLOSE_IN_SECONDS, left);
      if (!left) this.close();
    });
  }
}
