/*
 * Shows the joint offer and ties it to the card window as its sister, opening that window on the
 * month cards' page if it is not up yet. The buy button starts a charge and leaves the offer open;
 * the month card event closes it once a card is held.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { bothMonthCards } from '#game/player/monthCards';
import { VipCardEName } from '#game/player/VipCardEName';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipdabaoDialogUI } from '#layouts/vipcard/VipdabaoDialogUI';
import { VipCardDialog } from './VipCardDialog';

/** Offers both month cards at once, beside the privilege cards. */
export class VipdabaoDialog extends VipdabaoDialogUI {
  override _closeOther = false;
  override isModal = false;
  override _sisterPosition = 1;

  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    this.__btnbuy.label = VipCardStringTable.buyNow;
    this.onClick(this.__btnbuy, this.buy);
    this.listen(VipCardEName.refreshMonhcardBubble, this.closeWhenBought);
    const cards = Common.dlgMgr.getDialog(VipCardDialog, true);
    this.sister = cards;
    // Both directions are linked before the other window opens, so each knows its sister by then.
    cards.sister = this;
    // A card window that is already up keeps the page it shows.
    if (!cards.isPopup) Common.dlgMgr.open(VipCardDialog, GameFunNumber.MONTHANDSEASONCARD);
  }

  private buy(): void {
    const { price, product, title } = bothMonthCards;
    if (Logics.itemLogic.checkPackageCount(1, 'tell')) Logics.daBaoBiLogic.toCharge(price, product, title);
  }

  private closeWhenBought(): void {
    const { isMonthCared, isSeasonCard } = Logics.vipCardLogic;
    // One held card is enough to end the offer, since it sells the two together.
    if (isMonthCared || isSeasonCard) this.close();
  }
}
