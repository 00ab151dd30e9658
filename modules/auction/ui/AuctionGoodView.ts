/*
 * Shows the listings of other players for one kind and one page at a time. Choosing a kind asks
 * for its page 1 and turning the pager asks for another page; the query goes through
 * `auctionModule`, and the view keeps no copy of the answer. `updateAll` draws whatever
 * `auctionModule.goods` holds at that moment, and the house dialog calls it too when new listings
 * are announced. Each row decides for itself what a press on its buy button opens.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { SeenRows } from '#game/ui/SeenRows';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { AuctionGoodRenderUI } from '#layouts/auction/AuctionGoodRenderUI';
import { AuctionGoodViewUI } from '#layouts/auction/AuctionGoodViewUI';
import { AuctionKindRenderUI } from '#layouts/auction/AuctionKindRenderUI';
import { type AuctionGoods, auctionModule, pagesOf } from '../AuctionModule';
import { PER_PAGE } from '../AuctionRecords';
import { AuctionStringTable } from '../AuctionStringTable';

const { KINDS } = AuctionStringTable;

/** What others sell, by kind, the cheapest first. */
export class AuctionGoodView extends AuctionGoodViewUI {
  private readonly kinds = this.__listKind.of(AuctionKindRender, 'selectable');
  private readonly goods = this.__list.of(AuctionGoodRender);
  private readonly seen = new SeenRows();

  protected override onEnable(): void {
    super.onEnable();
    this.__listKind.sheet = this.__kindSheet;
    this.kinds.array = [...KINDS];
    // The handler is set before the first kind is chosen below, so that this first choice can
    // already ask for page 1.
    this.kinds.selectHandler = () => this.ask(1);
    // The pager's change event brings the new page number, which `ask` takes as its argument.
    this.hear(this.__pageTurn, Events.change, this.ask);
    this.kinds.chooseAnew(0);
    this.keepAsked(() => auctionModule.lookAgain());
    this.keepDrawn(this.updateAll);
  }

  updateAll(): void {
    const { goods, total, page } = auctionModule.goods;
    // Rows are told apart by tradeId. `ask` calls `turn` on the same object before each query, so
    // the order kept here belongs to one request.
    this.goods.array = this.seen.inOrder(goods, ({ tradeId }) => tradeId);
    // `total` counts the listings of all pages, not just those in `goods`. Exactly PER_PAGE of
    // them still fit on one page, so the pager stays hidden then.
    this.__txtNone.visible = !total;
    this.__pageTurn.visible = total > PER_PAGE;
    this.__pageTurn.maxPage = pagesOf(total);
    this.__pageTurn.currentPage = page;
    this.__txtHas.text = digits(heldAmount(ItemResource.SPECIAL_EMONEY));
  }

  private ask(page: number): void {
    const kind = KINDS[this.kinds.selectedIndex]?.kind;
    // Nothing is asked while no kind is selected. The test is for undefined alone, so a kind with
    // the value 0 would still be asked for.
    if (kind === undefined) return;
    this.seen.turn();
    auctionModule.toResetAndQueryAuctionhouseGoodsInfo(kind, page);
  }
}

class AuctionKindRender extends AuctionKindRenderUI<{ name: string }> {
  override draw(): void {
    super.draw();
    this.__btn.label = this.dataSource.name;
  }
}

export class AuctionGoodRender extends AuctionGoodRenderUI<AuctionGoods> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnBuy, this.buy);
  }

  override draw(): void {
    super.draw();
    const { itemType, num, price, ownerName } = this.dataSource;
    // The item is made only for its icon, name and equipment check; how many are on offer is
    // written separately below.
    const item = Item.fromTypeId(itemType, 1);
    this.__icon.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    this.__txtName.innerHTML = Logics.forgeLogic.colorString(item);
    this.__txtPrice.text = StringUtils.formatScore(price);
    // `price` is for one piece: 7 pieces at 20 show a total of 140.
    this.__txtTotal.text = StringUtils.formatScore(price * num);
    this.__txtOwner.text = ownerName;
    this.__txtNum.text = `x${num}`;
  }

  private buy(): void {
    const { ownerId, price } = this.dataSource;
    // His own listing is ruled out first, whatever his score. After that the score is measured
    // against the price of one piece, not of the whole listing, and a score equal to the price is
    // enough: 25 against 31 opens the reminder, 31 against 31 the purchase.
    if (ownerId === Game.player.id) Logics.messageLogic.showSystemTips(AuctionStringTable.ownGoods);
    else if (auctionModule.myScore < price) Common.dlgMgr.openByName('auction', 'AuctionRemindDialog', { score: auctionModule.myScore, price });
    else Common.dlgMgr.openByName('auction', 'AuctionBuyDialog', this.dataSource);
  }
}
