/*
 * Lets the player choose how much quota to spend and passes it to daBaoBiLogic with the id the
 * dialog was opened with. The limit is worked out in refreshUI, from the uses left and the quota
 * items in the bag, and is not followed in between. Calling refreshUI again sets the choice back
 * to 1.
 */
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DaBaoBiStringTable } from '#game/player/DaBaoBiStringTable';
import { StringUtils } from '#game/utils/StringUtils';
import { DaBaoBiBuyDialogUI } from '#layouts/common/DaBaoBiBuyDialogUI';
import { AmountPicker } from './AmountPicker';

const QUOTA_ITEM = 960000076;

/** Spends prepaid quota on something, whose id the dialog is opened with. */
export class DaBaoBiUseDialog extends DaBaoBiBuyDialogUI<number> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.__okBtn.x = 41;
    this.__cancelBtn.x = 192;
    this.onClick(this.__okBtn, this.use);
    this.onClick(this.__cancelBtn, () => this.close());
    this.refreshUI();
  }

  refreshUI(): void {
    if (!this.isPopup) return;
    const { maxUseCount, hasUseCount } = Logics.daBaoBiLogic;
    const left = maxUseCount - hasUseCount;
    // The smaller number decides: with 10 uses allowed, 7 spent and 5 items held, 3 can be chosen.
    this.amount.most = Math.min(left, Logics.itemLogic.checkItemCountInPackage(QUOTA_ITEM));
    this.amount.amount = 1;
    this.__icon.showItem(Item.fromTypeId(QUOTA_ITEM));
    this.__txtUse.innerHTML = StringUtils.format(DaBaoBiStringTable.usesLeft, left);
  }

  private use(): void {
    // The picker's amount is at least 1 even when nothing is possible, so it can't be used to
    // tell; without this check a use of 1 would be sent.
    if (this.amount.isNone) {
      Logics.messageLogic.showSystemTips(DaBaoBiStringTable.noUsesLeft);
      return;
    }
    Logics.daBaoBiLogic.useDaBaoBi(this.data, this.amount.amount);
    this.close();
  }
}
