/*
 * Lets the player choose how many missed times of one kind to have back, and shows prize and cost
 * for that number. The picker calls `showPrice` on a change, which sets the picker's limits again
 * and redraws; the OK button passes the number to the module.
 */
import { Item } from '#game/items/Item';
import { timesPayable } from '#game/shop/costs';
import { AmountPicker } from '#game/ui/buy/AmountPicker';
import { StringUtils } from '#game/utils/StringUtils';
import { FindResourceBuyDialogUI } from '#layouts/findresource/FindResourceBuyDialogUI';
import { findResourceModule as module } from '../FindResourceModule';
import type { MissedRow } from '../missed';
import { FindResourceStringTable as T } from '../FindResourceStringTable';

/** How many missed times to have back. `data`: what, and in which way. */
export class FindResourceBuyDialog extends FindResourceBuyDialogUI<{ row: MissedRow; way: number }> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this, () => this.showPrice());

  protected override onEnable(): void {
    super.onEnable();
    const { row, way } = this.data!;
    const { uncompleteTimes } = module.infoOf(row);
    this.whileShown(this.amount.open());
    this.amount.amount = 1;
    this.__txtName.text = row.name ?? '';
    this.__txtLeft.text = StringUtils.format(T.left, uncompleteTimes);
    this.onClick(this.__cancelBtn, () => this.close());
    this.onClick(this.__okBtn, () => {
      // Stays open if the request was refused, so that the player can choose fewer.
      if (module.take(row, way, this.amount.amount)) this.close();
    });
    this.keepDrawn(this.showPrice);
  }

  private showPrice(): void {
    const { row, way } = this.data!;
    const { uncompleteTimes } = module.infoOf(row);
    // Two limits: what was missed bounds the choice, what can be paid bounds only the button for
    // the most.
    this.amount.most = uncompleteTimes;
    this.amount.payable = timesPayable(module.costOf(row, way, 1), uncompleteTimes);
    const { amount } = this.amount;
    const [prize] = module.prizeOf(row, way, amount);
    if (prize) this.__icon.showItem(Item.fromTypeId(prize.item, prize.num));
    const costs = module.costOf(row, way, amount);
    // A paid time with a ticket fills both cells, KNB first; with a single cost the second cell is
    // hidden.
    [this.__cost1, this.__cost2].forEach((cell, i) => {
      cell.visible = costs[i] !== undefined;
      if (costs[i]) cell.showCost(costs[i]);
    });
  }
}
