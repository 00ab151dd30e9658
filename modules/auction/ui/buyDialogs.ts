/*
 * Holds the last step of a purchase and the reminder for players whose score is too low. The buy
 * dialog takes its listing from `data` but looks up the newer copy in the module each time it
 * fills itself, because the pieces left may shrink while it is open. Amount, limit, total and the
 * money held are worked out again from there. It closes when the purchase is announced, not when
 * the button is pressed.
 */
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { heldAmount, heldColor } from '#game/shop/costs';
import { AmountPicker } from '#game/ui/buy/AmountPicker';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AuctionBuyDialogUI } from '#layouts/auction/AuctionBuyDialogUI';
import { AuctionRemindDialogUI } from '#layouts/auction/AuctionRemindDialogUI';
import { AuctionEname } from '../AuctionEname';
import { type AuctionGoods, auctionModule, mostToBuy } from '../AuctionModule';
import { AuctionStringTable } from '../AuctionStringTable';

/** How many to buy of a listing. */
export class AuctionBuyDialog extends AuctionBuyDialogUI<AuctionGoods | undefined> {
  override _closeOther = false;
  override _isLock = true;
  private readonly amount = new AmountPicker(this, () => this.showTotal());

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.amount.open());
    this.onClick(this.__okBtn, this.buy);
    this.listen(AuctionEname.onbuy, () => this.close());
    this.listen(AuctionEname.aucioninfo, this.fill);
    this.amount.amount = 1;
    this.keepDrawn(this.fill);
  }

  reOpen(): void {
    // The dialog may be opened again for another listing while it stands, so the amount from the
    // former one must not carry over.
    this.amount.amount = 1;
    this.fill();
  }

  /** As it stood last: others may have bought some of it. */
  private get listing(): AuctionGoods | undefined {
    // Both type and tradeId have to agree. If the module's present page no longer has the listing,
    // the data the dialog was opened with serves instead.
    return auctionModule.goods.goods.find(({ type, tradeId }) => type === this.data?.type && tradeId === this.data.tradeId) ?? this.data;
  }

  private fill(): void {
    const data = this.listing;
    if (!data) return;
    const item = Item.fromTypeId(data.itemType, 1);
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtLimit.text = StringUtils.format(AuctionStringTable.piecesLeft, data.num);
    this.__txtPrice.text = digits(data.price);
    // Depends on the money held as well as on the listing, so it is worked out on each fill.
    this.amount.most = mostToBuy(heldAmount(ItemResource.SPECIAL_EMONEY), data);
    this.showTotal();
  }

  private showTotal(): void {
    // The price for one piece times the amount: 3 at 20 make 60. The colour of the money held is
    // judged against this total, not against a single piece.
    const total = (this.data?.price ?? 0) * this.amount.amount;
    this.__txtTotal.text = digits(total);
    const held = heldAmount(ItemResource.SPECIAL_EMONEY);
    this.__txtHas.text = digits(held);
    this.__txtHas.color = heldColor(held, total);
  }

  private buy(): void {
    const { data, amount: { amount } } = this;
    if (!data) return;
    // Exactly enough is enough: at a price of 20, one piece can be bought with 20, while 19 leads
    // to recharging and sends no request.
    if (heldAmount(ItemResource.SPECIAL_EMONEY) < data.price * amount) Logics.commonLogic.toOpenRechargeDialog();
    else auctionModule.toBuy(data.type, data.tradeId, amount);
  }
}

/** Who has recharged less than something costs learns how much is missing. */
export class AuctionRemindDialog extends AuctionRemindDialogUI<{ score: number; price: number } | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    // Opened without data, both numbers count as 0.
    const { score = 0, price = 0 } = this.data ?? {};
    // With a score of 10 and a price of 25, the text names 10 and the missing 15.
    this.__txtDesc.innerHTML = StringUtils.format(AuctionStringTable.rechargeMore, digits(score), digits(price - score));
    this.onClick(this.__btnNo, () => this.close());
    this.onClick(this.__btnOk, () => {
      this.close();
      Logics.commonLogic.toOpenRechargeDialog();
    });
  }
}
