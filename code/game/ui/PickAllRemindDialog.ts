import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { PickAllRemindDialogUI } from '#layouts/vipcard/PickAllRemindDialogUI';

/** The trial of a privilege card has run out; the card itself is one press away. */
export class PickAllRemindDialog extends PickAllRemindDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__str1.innerHTML = VipCardStringTable.TIYANREMIND;
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      this.close();
      DialogUtils.show(GameFunNumber.VIP_CARD);
    });
  }
}
