import { assign } from '#engine/assign';
import { type Goods, goodsCell } from '#game/shop/UnrushInfo';
import { ItemBuyDialogUI } from '#layouts/common/ItemBuyDialogUI';
import { ItemBuyRender } from './ItemBuyRender';

/** Goods of the mall that help with something, and whether they are called for. */
export interface ItemsToBuy {
  goods(): readonly Goods[];
  waits(): boolean;
}

/** Offers some goods of the mall where they are needed: `openShared('ItemBuyDialog', { goods, waits } satisfies ItemsToBuy)`. */
export class ItemBuyDialog extends ItemBuyDialogUI<ItemsToBuy> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
  }

  reOpen(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { goods, waits } = this.data!;
    this.__list.of(ItemBuyRender).array = goods().map((one) => assign(goodsCell(one), { param0: Number(waits()) }));
  }
}
