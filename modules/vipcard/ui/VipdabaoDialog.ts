import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipdabaoDialogUI } from '#layouts/vipcard/VipdabaoDialogUI';
import { VipCardDialog } from './VipCardDialog';

/** Price in K Xu and product of both month cards together. */
const PRICE = 138;
const PRODUCT = 902;

/** Offers both month cards at once, beside the privilege cards. */
export class VipdabaoDialog extends VipdabaoDialogUI {
  override _closeOther = false;
  override isModal = false;
  override _sisterPosition = 1;

  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    this.__btnbuy.label = VipCardStringTable.STRINGS[11];
    this.onClick(this.__btnbuy, this.buy);
    this.listen(VipCardEName.refreshMonhcardBubble, this.closeWhenBought);
    const cards = Common.dlgMgr.getDialog(VipCardDialog, true);
    this.sister = cards;
    cards.sister = this;
    Common.dlgMgr.open(VipCardDialog);
  }

  private buy(): void {
    if (Logics.itemLogic.checkPackageCount(1, true)) Logics.daBaoBiLogic.toCharge(PRICE, PRODUCT, VipCardStringTable.STRINGS[12]);
  }

  private closeWhenBought(): void {
    const { isMonthCared, isSeasonCard } = Logics.vipCardLogic;
    if (isMonthCared || isSeasonCard) this.close();
  }
}
