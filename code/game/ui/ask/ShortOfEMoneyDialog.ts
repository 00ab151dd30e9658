import { Logics } from '#game/Logics';
import { ShortOfEMoneyDialogUI } from '#layouts/common/ShortOfEMoneyDialogUI';

/** The player has too little KNB: the way to more. */
export class ShortOfEMoneyDialog extends ShortOfEMoneyDialogUI {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__desc.innerHTML = 'KNB của bạn không đủ.<br/>Bạn có muốn nạp thêm không?';
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      this.close();
      Logics.commonLogic.toOpenRechargeDialog();
    });
  }
}
