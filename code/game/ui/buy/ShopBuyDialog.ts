import { claim } from '#game/activity/claim';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { coinPicture, type Cost, heldAmount, heldColor, timesPayable } from '#game/shop/costs';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import { ShopStringTable } from '#game/shop/ShopStringTable';
import { calledInShops, type Goods, TELLS_LIMIT, UnrushInfo } from '#game/shop/UnrushInfo';
import type { RenderData } from '#game/ui/RenderData';
import { kindOf } from '#game/ui/tips/item/heads';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ShopBuyDialogUI } from '#layouts/common/ShopBuyDialogUI';
import { AmountPicker } from './AmountPicker';

const MOST = 999;
/** Above what limits them, or in the middle beside the picture. */
const NAME = { above: 76, alone: 94 };
/** Goods that always tell what is left, in words of their own. */
const TELLS_BY_ITSELF = 79_900_000_710;

/** Sells any goods by units. Opened with a cell's record: `data` the item that it gives, `param2` the goods (`shopLogic.open`). */
export class ShopBuyDialog extends ShopBuyDialogUI<RenderData | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(
    this,
    () => this.updateHasText(),
    () => Logics.messageLogic.showSystemTips(this.goods?.noMore?.(this.amount.amount) ?? RemindStringTable.STRING[5]),
  );

  override get data(): RenderData | undefined { return super.data; }
  override set data(record: RenderData | undefined) {
    if (!record) return;
    super.data = record;
    if (!this.isPopup) return;
    // What these goods cost may be for sale itself: it takes their place, but not their number.
    this.amount.amount = 1;
    this.keepDrawn(this._initItemInfo);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.onClick(this.__btnBuy, this._onBuy);
    this.onClick(this.__btnOpen, () => {
      const cost = this.cost;
      if (cost) Logics.consumerGuideLogic.openItemResourceGuide(cost.item);
    });
    this.amount.amount = 1;
    this.keepDrawn(this._initItemInfo);
  }

  private get goods(): Goods | undefined {
    const goods = this.data?.param2 as Goods | undefined;
    return goods?.now ? goods.now() : goods;
  }

  private get cost(): Cost | undefined {
    return this.goods && priceNow(this.goods)[0];
  }

  protected _initItemInfo(): void {
    const { goods, data, cost } = this;
    if (!goods || !data) return void (data && this.close());
    const item = data.data as Item;
    this.__txtName.innerHTML = Logics.itemLogic.colorString(calledInShops(goods, item), item.shownColor);
    this.__icon.showItem(item);
    for (const picture of [this.__imgSign1, this.__imgSign2]) picture.skin = coinPicture(cost?.item);
    const isBagCells = goods instanceof UnrushInfo && goods.isBagCells;
    this.__labLimit.text = [...(isBagCells ? [`${kindOf(item)} · Cảnh giới ${item.typeData.realm || 1}`] : []), limitOf(goods)].join('\n');
    this.__labLimit.visible = data.param0 === TELLS_LIMIT || (goods instanceof UnrushInfo && goods.id === TELLS_BY_ITSELF);
    this.__txtName.y = this.__labLimit.visible && this.__labLimit.text ? NAME.above : NAME.alone;
    this.amount.most = mostOf(goods);
    this.updateHasText();
  }

  /** Writes the price of the amount chosen, and the balance: red when it is too little. */
  updateHasText(): void {
    const { cost, goods } = this;
    const price = (cost?.num ?? (goods instanceof UnrushInfo ? goods.realPrice : 0)) * this.amount.amount;
    this.__txtPrice.text = digits(price);
    // Of what the client keeps no purse for, the server alone knows the balance.
    if (!cost) return void (this.__txtHas.text = '');
    const held = heldAmount(cost.item);
    this.__txtHas.text = digits(held);
    this.__txtHas.color = heldColor(held, price);
  }

  protected _onBuy(): void {
    const { goods } = this;
    if (!goods) return;
    if (goods.most === 0) return Logics.messageLogic.showSystemTips(goods.noMore?.(0) ?? RemindStringTable.STRING[5]);
    claim(goods, this.amount.amount, () => this.close());
  }
}

/** The most units that can be bought now: by the balance, the limit, and what the goods themselves set. */
export function mostOf(goods: Goods): number {
  return Math.min(timesPayable(priceNow(goods), MOST), goods.left ?? MOST, goods.most ?? MOST);
}

/** Whoever lacks the card pays the full price. */
function priceNow({ price = [], gate }: Goods): readonly Cost[] {
  return gate?.isMet === false && gate.fullPrice ? gate.fullPrice : price;
}

function limitOf(goods: Goods): string {
  if (goods.left === undefined) return '';
  if (!(goods instanceof UnrushInfo)) return StringUtils.format(goods.limit ?? ShopStringTable.limit, goods.left);
  const left = `${goods.left}/${goods.limitbuy}`;
  return goods.desc ? `${goods.desc}：${left}` : StringUtils.format(ShopStringTable.limit, left);
}
