/*
 * Shows the tiers in a dialog that joins the popup already open, if both fit. Text, offers and the
 * exchange button come from jadePage, so this dialog and the full page cannot differ.
 */
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { DialogBase } from '#game/ui/DialogBase';
import { RechargeRender } from '#game/ui/recharge/RechargeRender';
import { joinIfFits } from '#game/ui/toggleBeside';
import { PreRechargeDialogUI } from '#layouts/prerecharge/PreRechargeDialogUI';
import { jadePage } from './PreRechargeView';

/** The same tiers beside the window whose offer takes jade. It goes with that window. */
export class PreRechargeDialog extends PreRechargeDialogUI {
  override _closeOther = false;
  override _sisterPosition = 1;
  private readonly cells = this.__list.of(RechargeRender);

  override get needCloseSister(): boolean { return false; }

  protected override onEnable(): void {
    super.onEnable();
    // The search runs from the newest dialog back and leaves out this one, which may be in the
    // list already.
    const offer = popupManager.dialogs.findLast((dialog): dialog is DialogBase => dialog instanceof DialogBase && dialog !== this && dialog.isPopup);
    if (offer) joinIfFits(offer, this);
    this.onClick(this.__btnExtra, () => jadePage.extra.press());
    // The exchange button can open a purchase window, so closing this dialog asks that one to
    // close too.
    this.whileShown(() => {
      this.cells.release();
      Common.evtMgr.dispatch(ModuleEvent.closeBatchBuyDialog);
    });
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    this.__desc.innerHTML = jadePage.desc();
    this.cells.array = jadePage.offers().map((tier, i) => ({ ...tier, place: i + 1 }));
  }
}
