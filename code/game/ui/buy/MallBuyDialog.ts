import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { claim } from '#game/activity/claim';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { can, coinPicture, timesPayable } from '#game/shop/costs';
import { goodsForKnb, type UnrushInfo } from '#game/shop/UnrushInfo';
import { digits } from '#game/utils/StringsCommonUtils';
import { MallBuyDialogUI } from '#layouts/common/MallBuyDialogUI';

const MOST = 999;
/** Goods of these sorts are counted by their limit alone. */
const BY_LIMIT: readonly number[] = [10, 11];

/** What the quick purchase is opened with. */
export class MallBuyDialogData {
  unrushInfo!: UnrushInfo;

  static create(goods: UnrushInfo): MallBuyDialogData {
    return assign(new MallBuyDialogData(), { unrushInfo: goods });
  }
}

/** Buys goods of the mall from where they are missing; their number is chosen like a page. */
export class MallBuyDialog extends MallBuyDialogUI<MallBuyDialogData> {
  override _closeOther = false;
  override _isLock = true;
  override _dragEnable = false;

  protected override onEnable(): void {
    super.onEnable();
    const { __pageTurn, goods } = this;
    const item = Item.fromTypeId(goods.itemTypeId);
    this.__itemIcon.showItem(item);
    this.__nameText.innerHTML = Logics.forgeLogic.colorString(item);
    this.__unitPriceText.text = digits(goods.realPrice);
    this.__limitBuyText.text = goods.limitbuy;
    for (const coin of [this.__coin1, this.__coin2]) coin.skin = coinPicture(goods.price[0]?.item);
    __pageTurn.showMaxPage = false;
    __pageTurn.maxPage = mostPages(goods);
    __pageTurn.currentPage = 1;
    this.hear(__pageTurn, Events.change, this.showTotal);
    this.onClick(this.__maxBtn, () => {
      __pageTurn.maxPage = mostPages(goods);
      __pageTurn.currentPage = __pageTurn.maxPage;
      this.showTotal();
    });
    this.onClick(this.__okBtn, this.buy);
    this.showTotal();
  }

  /** Offers made on the spot are no row of the mall: they are sold as the one for KNB, at its price, and no more often than either allows. */
  private get goods(): UnrushInfo {
    const { unrushInfo: offer } = this.data;
    const row = offer.id ? undefined : goodsForKnb(offer.itemTypeId);
    if (!row) return offer;
    const limitbuy = Math.min(row.limitbuy || Infinity, offer.limitbuy || Infinity);
    return assign(row, { canBuyNum: offer.canBuyNum, limitbuy: limitbuy === Infinity ? 0 : limitbuy });
  }

  private showTotal(): void {
    this.__totalPriceText.text = digits(this.goods.realPrice * this.__pageTurn.currentPage);
  }

  private buy(): void {
    const { goods } = this;
    if (!Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    if (goods.id) claim(goods, this.__pageTurn.currentPage, () => this.close());
    else can('Vật phẩm này không bán', 'tell');
  }
}

/** The most that can be chosen: at least one, whatever the balance is. */
export function mostPages(goods: UnrushInfo): number {
  const payable = Math.max(1, timesPayable(goods.price, MOST));
  const most = payable > 1 && goods.canBuyNum > 0 ? Math.min(payable, goods.canBuyNum) : payable;
  return Math.max(1, Math.min(MOST, BY_LIMIT.includes(goods.sort) && goods.limitbuy !== -1 ? goods.limitbuy : most));
}
