/*
 * Shows what the player himself has on sale, five to a page, with the time each listing has left.
 * The whole list lies in `auctionModule.myGoodList`, so turning a page only cuts out another slice
 * and asks for nothing. The view draws at once from what the module holds, and again through
 * `updateAll` when the house dialog hears of a change. Rows take a listing back through the module
 * and leave the list itself alone.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { AuctionMyGoodRenderUI } from '#layouts/auction/AuctionMyGoodRenderUI';
import { AuctionMyGoodViewUI } from '#layouts/auction/AuctionMyGoodViewUI';
import { type AuctionGoods, auctionModule } from '../AuctionModule';
import { AuctionStringTable } from '../AuctionStringTable';

const { rules } = AuctionStringTable;

/** The player's own listings, page by page. */
export class AuctionMyGoodView extends AuctionMyGoodViewUI {
  private readonly _PAGENUM = 5;
  private readonly goods = this.__list.of(AuctionMyGoodRender);

  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__btnRule, CommonTips, rules);
    this.hear(this.__pageTurn, Events.change, this.updateAll);
    this.onClick(this.__btnSell, () => {
      // The sale dialog does not check the remaining sales itself; this is where a player with
      // none left is stopped.
      if (auctionModule.leftTimes > 0) Common.dlgMgr.openByName('auction', 'AuctionSaleDialog');
      else Logics.messageLogic.showSystemTips(AuctionStringTable.noSalesLeft);
    });
    this.__pageTurn.currentPage = 1;
    this.keepAsked(() => auctionModule.askOwn());
    this.updateAll();
  }

  updateAll(): void {
    const { myGoodList, leftTimes } = auctionModule;
    const { __pageTurn, _PAGENUM } = this;
    const pages = Math.ceil(myGoodList.length / _PAGENUM);
    this.__imgEmpty.visible = !pages;
    this.__list.visible = pages > 0;
    __pageTurn.visible = pages > 0;
    // At least 1, so that the current page cannot drop to 0 when the list is empty. With 6
    // listings there are 2 pages; if one goes while page 2 is shown, the limit becomes 1 and the
    // view steps back to page 1.
    __pageTurn.maxPage = Math.max(1, pages);
    // The last one of a page may have gone.
    __pageTurn.currentPage = Math.min(__pageTurn.currentPage, __pageTurn.maxPage);
    // Pages count from 1 and the array from 0: page 2 starts at index 5, and of 7 listings it
    // shows the last two, as `slice` stops at the end.
    const first = (__pageTurn.currentPage - 1) * _PAGENUM;
    this.goods.array = myGoodList.slice(first, first + _PAGENUM);
    // A count below zero is shown as 0.
    this.__txtLeft.text = StringUtils.format(AuctionStringTable.salesLeft, Math.max(0, leftTimes));
  }
}

class AuctionMyGoodRender extends AuctionMyGoodRenderUI<AuctionGoods> {
  protected override onEnable(): void {
    super.onEnable();
    // Only the time text is renewed each second; `draw` also calls `showTime`, so a new row need
    // not wait for the first tick.
    this.every(1000, this.showTime);
    // The listing is read at the press, so a row that has since been given another one takes back
    // the one it shows.
    this.onClick(this.__btnUnsale, () => auctionModule.toUnsale(this.dataSource.type, this.dataSource.tradeId));
  }

  override draw(): void {
    super.draw();
    const { itemType, num, price } = this.dataSource;
    const item = Item.fromTypeId(itemType, num);
    this.__icon.showItem(item);
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtPrice.text = digits(price);
    this.showTime();
  }

  /** At its end the last time stays. */
  private showTime(): void {
    // The timer may tick while the row has no data; the limit then counts as 0 and the text is
    // left alone.
    const left = (this.dataSource?.timeLimit ?? 0) - Common.timMgr.serverTime;
    // Both times are in milliseconds and the formatter is given seconds: 5,000,000 left becomes
    // 5,000.
    if (left > 0) this.__txtTime.text = TimeUtils.timeLeft(left / 1000);
  }
}
