/*
 * Shows a shop row with its price, lets the player choose a number of units and hands that number
 * to the row's handler. The picker calls showTotal after each change by the player, and keepDrawn
 * has it follow the balance as well. Nothing is bought here and no balance is checked: too little
 * money only shows in the colour of the held amount.
 */
import { runHandler } from '#engine/Handler';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { coinPicture, heldAmount, heldColor } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { CommonBatchBuyDialogUI } from '#layouts/common/CommonBatchBuyDialogUI';
import { AmountPicker } from './AmountPicker';
import type { CommonBatchBuyData } from './CommonBatchBuyData';

/** Buys one to many units of a shop row: the handler of its record does the buying. */
export class CommonBatchBuyDialog extends CommonBatchBuyDialogUI<CommonBatchBuyData | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this, () => this.showTotal());

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.listen(ModuleEvent.closeBatchBuyDialog, () => this.close());
    this.onClick(this.__okBtn, this.buy);
    this.onClick(this.__cancelBtn, () => this.close());
    this.fill();
  }

  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    const { data } = this;
    if (!data) return;
    const goods = Item.fromTypeId(data.goodsType);
    // The icon shows the pieces in one unit, whatever number of units is chosen.
    goods.amount = data.goodsAmount;
    this.__icon.showItem(goods);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(goods);
    this.__labLimit.text = `Có thể mua: ${data.most}`;
    for (const picture of [this.__imgSign1, this.__imgSign2, this.__imgSign3]) picture.skin = coinPicture(data.costType);
    this.__txtPrice.text = digits(data.unitPrice);
    this.amount.most = data.most;
    // Needed besides the limit: while the field has the focus, a new limit leaves its text alone,
    // and the last row's number would stay in it.
    this.amount.amount = 1;
    this.keepDrawn(this.showTotal);
    this.keepDrawn(this.endWithCause);
  }

  private showTotal(): void {
    const { data } = this;
    if (!data) return;
    // The price is per unit, not per piece: 4 units at 30 make 120, even if each holds 5 pieces.
    const total = data.unitPrice * this.amount.amount;
    const held = heldAmount(data.costType);
    this.__txtTotal.text = digits(total);
    this.__txtHas.text = digits(held);
    this.__txtHas.color = heldColor(held, total);
  }

  /**
   * The amount is read first and the dialog closed before the handler runs, so whatever the
   * handler shows comes after this dialog has gone. For 4 units at 30 it is told 4 and 120.
   */
  private buy(): void {
    const { data } = this;
    const { amount } = this.amount;
    this.close();
    if (data) runHandler(data.handler, amount, data.unitPrice * amount);
  }
}
