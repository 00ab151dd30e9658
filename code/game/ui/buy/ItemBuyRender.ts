/*
 * Draws one row of goods with its price and the purchases left, and opens ShopBuyDialog with the
 * row's whole record when its button is pressed. The row keeps no state of its own: the goods are
 * read from the record each time, so a cell given another record shows and sells the right ones.
 */
import { Common } from '#game/Common';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { coinPicture, costItems } from '#game/shop/costs';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import type { UnrushInfo } from '#game/shop/UnrushInfo';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ItemBuyRenderUI } from '#layouts/common/ItemBuyRenderUI';
import { ShopBuyDialog } from './ShopBuyDialog';

/** A discounted goods row in a reminder. Its record: `data` the item, `param2` the goods, `param0` 0 for no red dot. */
export class ItemBuyRender extends ItemBuyRenderUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => void Common.dlgMgr.open(ShopBuyDialog, this.dataSource));
    // The event names the goods it is about, and rows with other goods are not redrawn.
    this.listen(ModuleEvent.refreshshopbuy, (goodsId) => {
      if (goodsId === this.goods?.id) this.refresh();
    });
  }

  override draw(): void {
    super.draw();
    const { goods } = this;
    if (!goods) return;
    const item = this.dataSource.data as Item;
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtPrice.text = digits(goods.realPrice);
    this.__imgline.skin = coinPicture(costItems[goods.costType]);
    // An unknown number left counts as 0, which hides the dot and turns the limit red.
    const left = goods.left ?? 0;
    // Only an exact 0 in param0 turns the dot off; a record without param0 still gets one while
    // purchases are left.
    this.__imgWarn.visible = left > 0 && this.dataSource.param0 !== 0;
    this.__txtLimit.innerHTML = StringUtils.format(RemindStringTable.STRING[7], left, left > 0 ? '#6bff1b' : '#FF0000');
    this.__imgTag.skin = 'common/img_ggjb_zhe5.png';
  }

  private get goods(): UnrushInfo | undefined {
    return this.dataSource?.param2 as UnrushInfo | undefined;
  }
}
