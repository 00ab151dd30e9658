/*
 * Shows a price beside the player's balance as a yes-or-no question; agreeing closes it and opens
 * the recharge dialog.
 */
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { digits } from '#game/utils/StringsCommonUtils';
import { ShortOfEMoneyDialogUI } from '#layouts/common/ShortOfEMoneyDialogUI';

/** The player has too little KNB for a price: the way to more. */
export class ShortOfEMoneyDialog extends ShortOfEMoneyDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.showPrice);
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      this.close();
      Logics.commonLogic.toOpenRechargeDialog();
    });
  }

  private showPrice(): void {
    // The price is the dialog's data and is taken as present, so the dialog has to be opened with
    // a number.
    this.__desc.innerHTML = `Cần ${digits(this.data!)} KNB, bạn có ${digits(Game.player.baseemoney)}.<br/>Bạn có muốn nạp thêm không?`;
  }
}
