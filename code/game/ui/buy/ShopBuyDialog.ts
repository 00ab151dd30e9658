import type { RenderData } from '#game/data/RenderData';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { ItemLogic } from '#game/items/ItemLogic';
import { Logics } from '#game/Logics';
import { coinPicture, costItems, heldAmount, heldColor } from '#game/shop/costs';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import type { UnrushInfo } from '#game/shop/UnrushInfo';
import { StringUtils } from '#game/utils/StringUtils';
import { ShopBuyDialogUI } from '#layouts/common/ShopBuyDialogUI';
import { AmountPicker } from './AmountPicker';

/** Cells of the bag are sold as goods, and asked for in a way of their own. */
const BAG_CELLS = 19600002990;
const BUY_CELLS = 2;
const PURCHASE_RECORD = 11;
const MOST = 999;
/** A role carries no more potions than these. */
const MOST_POTIONS = 12;

/** Buys one goods row of the mall. Opened with a cell's record: `data` the item that it gives, `param2` the goods. */
export class ShopBuyDialog extends ShopBuyDialogUI<RenderData | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this, () => this.updateHasText(), () => tip(5));

  override get data(): RenderData | undefined { return super.data; }
  override set data(record: RenderData | undefined) {
    if (!record) return;
    super.data = record;
    if (this.isPopup) this._initItemInfo();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.onClick(this.__btnBuy, this._onBuy);
    this.onClick(this.__btnOpen, this.openGuide);
    this.__labLimit.visible = false;
    this.amount.amount = 1;
    this._initItemInfo();
  }

  private get goods(): UnrushInfo | undefined {
    return this.data?.param2 as UnrushInfo | undefined;
  }

  protected _initItemInfo(): void {
    const { goods, data } = this;
    if (!goods || !data) return;
    const item = data.data as Item;
    this.__txtName.text = item.name;
    this.__icon.showItem(item);
    for (const picture of [this.__imgSign1, this.__imgSign2]) picture.skin = coinPicture(costItems[goods.costType]);
    this.amount.most = mostOf(goods);
    this.updateHasText();
  }

  /** Writes the price of the amount chosen, and the balance: red when it is too little. */
  updateHasText(): void {
    const { goods } = this;
    if (!goods) return;
    const price = goods.realPrice * this.amount.amount;
    const cost = costItems[goods.costType];
    const balance = cost ? heldAmount(cost) : 0;
    const isCounted = goods.costType === 4;
    this.__txtPrice.text = price;
    this.__txtHas.text = isCounted ? balance : StringUtils.formatScore(balance);
    this.__txtHas.color = heldColor(balance, price);
  }

  protected _onBuy(): void {
    const { goods } = this;
    if (!goods) return;
    const { amount } = this.amount;
    if (goods.limitbuy && leftOf(goods) <= 0) return tip(4);
    const cost = costItems[goods.costType];
    if (cost && heldAmount(cost) < goods.realPrice * amount) return this.openGuide();
    if (goods.id === BAG_CELLS) Game.commander.msgAction.sendQueryBuyPakage(BUY_CELLS, amount);
    else Game.commander.mall.buyUnrushItem(goods.id, amount);
    Logics.mainLogic.uploadTARecord(PURCHASE_RECORD, ['product_id', 'product_num'], [goods.id, amount]);
    this.close();
  }

  /** Where to get more of what the goods cost. */
  private openGuide(): void {
    const cost = costItems[this.goods?.costType ?? 0];
    if (cost) Logics.consumerGuideLogic.openItemResourceGuide(cost);
  }
}

/** Purchases that the limit still allows. */
export function leftOf(goods: UnrushInfo): number {
  const { itemLogic, notifyLogic } = Logics;
  return goods.limitbuy - (goods.id === BAG_CELLS ? itemLogic.boughtPackageCount : (notifyLogic.buyedNumMap[goods.id] ?? 0));
}

/** The most that can be bought now: by the balance, the limit, and what the goods themselves set. */
export function mostOf(goods: UnrushInfo): number {
  const cost = costItems[goods.costType];
  const affordable = Math.floor((cost ? heldAmount(cost) : Infinity) / goods.realPrice);
  if (goods.id === BAG_CELLS) return Math.min(affordable, Logics.itemLogic.maxPackageCount - Game.player.packageCount, leftOf(goods));
  const most = Math.min(affordable, MOST, goods.limitbuy ? leftOf(goods) : MOST);
  return goods.itemTypeId === ItemLogic.BUY_MEDIC_NEED ? Math.min(most, MOST_POTIONS) : most;
}

function tip(entry: number): void {
  Logics.messageLogic.showSystemTips(RemindStringTable.STRING[entry]);
}
