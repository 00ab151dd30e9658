/*
 * Lets the player set a count on a page turn, where the current page is the number of exchanges,
 * and passes it on with the offer's id. The offer gives item, price and limit, while the opener
 * says how many are possible and carries the exchange out. A change of page runs showPrice, which
 * works out the sum anew.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { ExchangeVo } from '#game/items/ExchangeLogic';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { StringUtils } from '#game/utils/StringUtils';
import { ExchangeBuyDialogUI } from '#layouts/item/ExchangeBuyDialogUI';
import { ExchangeStringtable as T } from '../ExchangeStringtable';

/** Whoever offers an exchange: how often it is possible now, and what does it. */
interface ExchangeOpener {
  getMax(): number;
  onExchange(id: number, count: number): void;
}

/** Exchanges points for an item, as often as the player chooses. It stays open. */
export class ExchangeBuyDialog extends ExchangeBuyDialogUI<readonly [offer: ExchangeVo, opener: ExchangeOpener] | undefined> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    if (!this.data) return;
    const [offer, opener] = this.data;
    const { __btnPageTurn: amount } = this;
    // At least 1, so the page turn keeps a page when getMax gives 0.
    const most = (): number => Math.max(1, opener.getMax());
    assign(amount, { showMaxPage: false, maxPage: most(), currentPage: 1 });
    this.__icon.showItem(Item.fromTypeId(offer.itemType, offer.itemNum ?? 1));
    this.__lblName.innerHTML = ItemUtils.getItemColorName(offer.itemType);
    // A missing limit is treated like -1: unlimited.
    const { maxBuyNum = -1 } = offer;
    this.__lblLimit.text = StringUtils.format(T.limit, maxBuyNum === -1 ? T.unlimited : maxBuyNum);
    this.hear(amount, Events.change, this.showPrice);
    this.onClick(this.__btnMax, () => {
      // Asked again, since exchanges made while the dialog is open can change it.
      assign(amount, { maxPage: most(), currentPage: most() });
      amount.toMax();
    });
    this.onClick(this.__btnNo, () => this.close());
    this.onClick(this.__btnOk, () => { if (Logics.itemLogic.checkPackageCount(1, 'tell')) opener.onExchange(offer.id, amount.currentPage); });
    this.showPrice();
  }

  /**
   * Needs data, so onEnable returns before reaching it without any. At 15 points and page 4 the
   * sum is 60.
   */
  private showPrice(): void {
    const { scoreNeed, sort } = this.data![0];
    const points = T.NAMES[sort] ?? T.NAMES[0];
    this.__lblPrice.text = StringUtils.format(T.PRICE, scoreNeed, points);
    this.__lblSum.text = StringUtils.format(T.SUM, scoreNeed * this.__btnPageTurn.currentPage, points);
  }
}
