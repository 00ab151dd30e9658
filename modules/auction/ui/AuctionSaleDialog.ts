/*
 * Lets the player choose an item from his pack, set an amount and a price for one piece, and put
 * it on sale. A press or a drop on the chosen cell ends in `choose`, which resets amount and price
 * and redraws the total; `fillPack` keeps the pack cells and the chosen item in step with what he
 * really holds. `sell` tidies the price, checks the total and sends the request. The choice is
 * cleared only when the module announces success, so a refused sale leaves the entries standing.
 */
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Events, type PointerEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { Logics } from '#game/Logics';
import { AmountPicker } from '#game/ui/buy/AmountPicker';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderData } from '#game/ui/RenderData';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AuctionPackTabRenderUI } from '#layouts/auction/AuctionPackTabRenderUI';
import { AuctionSaleDialogUI } from '#layouts/auction/AuctionSaleDialogUI';
import { AuctionEname } from '../AuctionEname';
import { auctionModule } from '../AuctionModule';
import { feeOf, Listing } from '../AuctionRecords';
import { AuctionStringTable as T } from '../AuctionStringTable';

const { PACKTAB_NAMES } = T;
/** The second of two quick presses asks for nothing more. */
const QUICK_MS = 400;

/** Puts something of the pack up for sale. `data`: the item that is chosen. */
export class AuctionSaleDialog extends AuctionSaleDialogUI<Item | undefined> {
  override _closeOther = false;
  private readonly tabs = this.__listTab.of(AuctionPackTabRender, 'selectable');
  private readonly amount = new AmountPicker(this, () => this.showTotal());
  private chosen: Item | undefined;
  /**
   * Minus infinity makes the time since the last sale infinite, so a first press with nothing
   * chosen does show its hint.
   */
  private soldAtMs = -Infinity;

  protected override onAwake(): void {
    super.onAwake();
    // Only icons from this dialog's own pack that carry an item may be dropped here. The cast in
    // the line below relies on this test.
    this.__listChosen.acceptDrag = (source: ItemIconRender) => source.owner === this.__listPack && source.dataSource?.data instanceof Item;
    this.__listChosen.acceptDrop = (source: ItemIconRender) => this.choose(source.dataSource?.data as Item);
  }

  protected override onEnable(): void {
    super.onEnable();
    const { tabs, __listPack, __listChosen } = this;
    this.listen(AuctionEname.sellsuccess, () => {
      Logics.messageLogic.showSystemTips(T.onSale);
      // The time is noted because the choice is cleared right after. The second press of a double
      // click then finds nothing chosen, and `sell` uses this to keep quiet.
      this.soldAtMs = performance.now();
      this.choose(undefined);
    });
    // The refill is put off, so it may run after the dialog has closed; `fillPack` checks for
    // that.
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, () => this.callLater(this.fillPack));
    this.whileShown(this.amount.open());
    this.hear(this.__txtPrice, Events.input, this.showTotal);
    // Typing only renews the total. The price is corrected on leaving the field or pressing enter,
    // as correcting each key stroke would get in the way of a half-typed number.
    this.hear(this.__txtPrice, Events.blur, this.readPrice);
    this.hear(this.__txtPrice, Events.enter, this.readPrice);
    this.hear(__listPack, Events.click, (event: PointerEvent) => {
      const item = itemUnder(event.target);
      if (item) this.choose(item);
    });
    this.onClick(this.__btnSell, this.sell);
    // A press chooses; what an item is tells the pointer that rests on it, and the chosen one.
    __listPack.array = listOf(Math.max(Game.player.packageCount, Object.keys(Logics.itemLogic.itemPack.container).length), () =>
      assign(cell(), { notClickTips: true }),
    );
    // `choose` writes into this one cell, so it has to exist before the first call further down.
    __listChosen.array = [cell()];
    // The records in both lists come from `RenderData.request`, and the lists release them when
    // the dialog is no longer shown.
    this.whileShown(() => {
      __listPack.release();
      __listChosen.release();
    });
    tabs.array = [...PACKTAB_NAMES];
    tabs.selectHandler = () => this.fillPack();
    tabs.chooseAnew(0);
    this.choose(this.data);
    this.keepDrawn(this.fillPack);
  }

  reOpen(): void {
    this.choose(this.data);
  }

  /**
   * An empty field or text that is no number counts as 0.
   */
  private get price(): number { return Number(this.__txtPrice.text) || 0; }

  /**
   * The smaller of the stack and the most one listing may hold, and 0 while nothing is chosen.
   */
  private get most(): number { return Math.min(this.chosen?.amount ?? 0, Listing.mostCount); }

  /**
   * The one way in which the choice changes. An item that may not be sold counts as none, which
   * empties the cell and locks the fields. Amount and price start afresh each time, even if the
   * same item is chosen again.
   */
  private choose(item: Item | undefined): void {
    this.chosen = item && auctionModule.checkCanSale(item) ? item : undefined;
    const { chosen, amount } = this;
    show(this.__listChosen.array[0], chosen);
    this.__listChosen.refresh();
    this.__txtName.innerHTML = chosen ? Logics.forgeLogic.colorString(chosen) : '';
    this.__txtHint.visible = !chosen;
    for (const control of [this.__txtNumber, this.__txtPrice, this.__btnAdd, this.__btnLess, this.__btnMax]) control.mouseEnabled = chosen !== undefined;
    amount.most = this.most;
    amount.amount = 1;
    this.__txtPrice.text = chosen ? Listing.leastPrice : 0;
    this.showTotal();
  }

  private fillPack(): void {
    if (!this.isPopup) return;
    // He may have put it on meanwhile, or used some of it.
    if (this.chosen && !auctionModule.checkCanSale(this.chosen)) this.choose(undefined);
    else if (this.chosen && this.amount.most !== this.most) {
      // The stack has changed but may still be sold. Only the limit and the total are renewed,
      // since `choose` would throw away the price already typed.
      this.amount.most = this.most;
      this.showTotal();
    }
    // A tab without a sort, or with sort 0, shows the whole pack.
    const sort = PACKTAB_NAMES[this.tabs.selectedIndex]?.sort ?? 0;
    const { itemPack } = Logics.itemLogic;
    const items = Object.values((sort ? itemPack.getItemPack(sort) : itemPack).container).filter((item) => auctionModule.checkCanSale(item));
    // Runs over the cells, not the items, so that cells past the last item are emptied. With 3
    // items, the fourth cell and those after it get undefined.
    this.__listPack.array.forEach((record, i) => show(record, items[i]));
    this.__listPack.refresh();
  }

  private readPrice(): void {
    if (!this.chosen) return;
    // The press that ends the typing may be the one that sells.
    if (this.__txtPrice.text && this.price < Listing.leastPrice) Logics.messageLogic.showSystemTips(T.priceTooLow);
    // Fractions are cut before the limits apply, so 25.7 counts as 25. An empty field becomes the
    // least price without a hint. A second run changes nothing, which matters because leaving the
    // field and `sell` may both call this for one press.
    this.__txtPrice.text = Math.min(Math.max(Math.floor(this.price), Listing.leastPrice), Listing.mostPrice);
    this.showTotal();
  }

  private showTotal(): void {
    if (!this.chosen) this.__txtNumber.text = 0;
    const total = this.chosen ? this.amount.amount * this.price : 0;
    this.__txtTotal.text = digits(total);
    // The fee follows from the whole total: 3 pieces at 20 give `feeOf(60)`. With nothing chosen
    // only the bare label stands there.
    this.__txtFee.text = this.chosen ? StringUtils.format(T.feeOf, digits(feeOf(total))) : T.fee;
  }

  private sell(): void {
    const { chosen, amount: { amount } } = this;
    // The price must be corrected before the total is checked and sent, as a press on the button
    // may come before the typed text was tidied.
    this.readPrice();
    if (!chosen) {
      // Within QUICK_MS of a successful sale the missing choice is no mistake of the player's, so
      // no hint appears.
      if (performance.now() - this.soldAtMs > QUICK_MS) Logics.messageLogic.showSystemTips(T.chooseItem);
    } else if (amount * this.price > Listing.mostPrice) Logics.messageLogic.showSystemTips(T.priceTooHigh);
    else auctionModule.toSell(chosen.id, this.price, amount);
  }
}

class AuctionPackTabRender extends AuctionPackTabRenderUI<{ name: string }> {
  override draw(): void {
    super.draw();
    this.__btn.label = this.dataSource.name;
  }
}

const cell = (): RenderData => assign(RenderData.request(), { id: 0, isShowBind: true, allowDragDrop: true });

/**
 * Sets the same fields for an empty cell as for a full one, so that nothing of the former item
 * stays in a record that is used again.
 */
function show(record: RenderData, item: Item | undefined): void {
  assign(record, { id: item?.itemTypeId ?? 0, data: item, isShowUpTag: item !== undefined && Logics.itemLogic.checkEquip(item) });
}

/**
 * A press lands on the innermost sprite, often a part of the icon, so the search climbs through
 * the parents. It ends at the first icon; an empty cell and a press beside the icons both give
 * undefined.
 */
function itemUnder(target: Sprite | null): Item | undefined {
  for (let node = target; node; node = node.parent) if (node instanceof ItemIconRender) return node.dataSource?.data as Item | undefined;
  return undefined;
}
