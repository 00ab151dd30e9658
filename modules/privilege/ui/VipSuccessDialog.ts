import { SkillStringTable } from '#game/fight/SkillStringTable';
import { darken } from '#game/ui/darken';
import { StringUtils } from '#game/utils/StringUtils';
import { VipSuccessDialogUI } from '#layouts/privilege/VipSuccessDialogUI';
import { privilegeModule } from '../PrivilegeModule';

const SHOWN_SECONDS = 10;

/** Celebrates the VIP level whose gift was taken. Only time takes it away. */
export class VipSuccessDialog extends VipSuccessDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    this.whileShown(() => dark.destroy());
    const { vipLev } = privilegeModule;
    this.__imgtype.skin = `vipsuccessdlg/vip${vipLev}.png`;
    this.__privitype.skin = `vipsuccessdlg/type${vipLev}.png`;
    let left = SHOWN_SECONDS;
    this.every(1000, () => {
      if (left > 0) this.__desc.text = StringUtils.format(SkillStringTable.closesIn, left);
      else this.close();
      left -= 1;
    });
  }
}
