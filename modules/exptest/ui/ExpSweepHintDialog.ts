/*
 * Asks for consent to a sweep and shows what it brings now and what it would bring with one more
 * floor won. The kind of sweep comes in as `data` and serves as its multiplier too. Amounts are
 * drawn again on each `refreshUI`, and the sweep itself is left to the module.
 */
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { shortAmount } from '#game/ui/cell/shortAmount';
import { StringUtils } from '#game/utils/StringUtils';
import { ExpSweepHintDialogUI } from '#layouts/exptest/ExpSweepHintDialogUI';
import { ExpTabStringTable as T } from '../ExpTabStringTable';
import { ExpTestEName, expTestModule as module, Sweep } from '../ExpTestModule';
import { DOUBLE_COST, sweepWorth, trialFloors } from '../trial';

/** `data` is how often a sweep counts: once or twice. */
export class ExpSweepHintDialog extends ExpSweepHintDialogUI<number> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    const kind = this.data!;
    this.onClick(this.__btnCancel, () => this.close());
    this.onClick(this.__btnOk, () => {
      // Stays open if the module refuses, for instance for want of money or room in the bag.
      if (module.toSweep(kind)) this.close();
    });
    const fill = (): void => this.fill(kind);
    this.listen(ExpTestEName.refreshUI, fill);
    this.keepDrawn(fill);
  }

  private fill(kind: number): void {
    const { next, beadnum } = module;
    const hasNext = trialFloors.row(next) !== undefined;
    const show = (cell: typeof this.__item1, label: typeof this.__num1, cleared: number): void => {
      const worth = sweepWorth(cleared, beadnum, kind);
      cell.showItem(Item.fromTypeId(ItemResource.SPECIAL_EXP, worth));
      label.text = `${shortAmount(worth)} EXP`;
    };
    const left = StringUtils.format(T.left, module.hassweepnum);
    this.__desc.text = kind === Sweep.double ? `${left} · ${StringUtils.format(T.doublePrice, DOUBLE_COST)}` : left;
    // `next - 1` is the number of floors won.
    show(this.__item1, this.__num1, next - 1);
    // Without a next floor the single amount moves to the middle: 120 wide in a dialog of 400, it
    // stands at 140.
    this.__now.x = hasNext ? 50 : (this.width - this.__now.width) / 2;
    this.__then.visible = hasNext;
    if (!hasNext) return;
    show(this.__item2, this.__num2, next);
    this.__labThen.text = StringUtils.format(T.afterNext, next);
  }
}
