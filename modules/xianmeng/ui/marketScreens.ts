/*
 * Shows the guild market as two shelves, the guild's goods and the player's own pieces, with a
 * further dialog to sell several pieces at once. The main dialog turns both lists of items into
 * places, free ones included, and fills them again when the market or the items change. A press on
 * a place opens the dialog's one menu and a double click skips it; both end in `trade`. In the
 * selling dialog all rows share one set of chosen pieces, from which marks, sum and sale are
 * taken.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import type { Picture } from '#engine/Picture';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { iconOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import { CellMenu } from '#game/ui/CellMenu';
import { guildWindow } from '#game/ui/guildWindow';
import { SeenRows } from '#game/ui/SeenRows';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { XianMengMarketDialogUI } from '#layouts/xianmengui/XianMengMarketDialogUI';
import { XianMengMarketRenderUI } from '#layouts/xianmengui/XianMengMarketRenderUI';
import { XianMengMarketSelectDialogUI } from '#layouts/xianmengui/XianMengMarketSelectDialogUI';
import { XianMengMarketSelectRenderUI } from '#layouts/xianmengui/XianMengMarketSelectRenderUI';
import { MARKET_COIN, MARKET_ROSE } from '../MarketRecords';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule } from '../XianMengModule';
import { XianmengStringTable as T } from '../XianmengStringTable';

const { market } = xianMengModule;
const { format } = StringUtils;

/**
 * With the rose in front of them the goods fill 500 places at most.
 */
const MOST_GOODS = 499;
const MOST_SOLD = 160;
/** A shelf has so many rows at least, and a free place for each good that a row lacks. */
const ROWS = 3;

interface Place {
  /** None on a free place. */
  item?: Item;
  /** Sold by the guild, or by the player. */
  isGood: boolean;
  /**
   * The same menu for all places of the dialog.
   */
  menu: CellMenu;
}

export class XianMengMarketDialog extends guildWindow(XianMengMarketDialogUI) {
  override _closeOther = false;
  private readonly goods = this.__listBuy.of<Place>(XianMengMarketRender);
  private readonly own = this.__listSell.of<Place>(XianMengMarketRender);
  private readonly menu = new CellMenu(this);
  private readonly seen = new SeenRows();

  protected override onAwake(): void {
    super.onAwake();
    Common.tipsManager.register(this.__btnTips, CommonTips, T.xianMengMarketTips);
  }

  protected override onEnable(): void {
    super.onEnable();
    // Four kinds of events lead to one deferred fill, so the shelves are not rebuilt in the midst
    // of an event.
    const refill = (): void => this.callLater(this.fill);
    for (const name of [XianmengEName.marketChange, ItemEvents.ITEM_CLIENT_ADDED, ItemEvents.ITEM_CLIENT_DROPED, ItemEvents.ITEM_COUNT_CHANGE])
      this.listen(name, refill);
    // `watch` runs now; what it returns is run when the dialog is hidden.
    this.whileShown(this.menu.watch());
    // The selling dialog must not stay behind when the market closes. It may not be open at all,
    // hence the `?.`.
    this.whileShown(() => Common.dlgMgr.getDialogByName('xianmeng', 'XianMengMarketSelectDialog')?.close());
    this.__btnSell.visible = stage.onMobile;
    this.seen.turn();
    // What can be sold is looked up at the press, so the list is as fresh as the press and not as
    // the last fill.
    this.onClick(this.__btnSell, () => Common.dlgMgr.openByName('xianmeng', 'XianMengMarketSelectDialog', market.getCanCellEquip()));
    this.fill();
  }

  updateText(): void {
    this.__txtGot.text = format(T.ticketsSoldFor, market.hasGetNum);
  }

  private readonly fill = (): void => {
    this.updateText();
    this.__itemCoin.showItem(Item.fromTypeId(MARKET_COIN, heldAmount(MARKET_COIN)));
    // The rose always takes the first place. The goods are put in their order before the cut, so
    // the cut drops the last ones of that order.
    this.goods.array = this.shelf(
      [Item.fromTypeId(MARKET_ROSE.item), ...this.seen.inOrder(market.goods, ({ id }) => id).slice(0, MOST_GOODS)],
      this.__listBuy.repeatX,
      true,
    );
    const own = market.getCanCellEquip().slice(0, MOST_SOLD);
    this.own.array = this.shelf(own, this.__listSell.repeatX, false);
    this.__txtHint.text = own.length ? T.pressToSell : T.nothingToSell;
    this.__btnSell.disabled = !own.length;
  };

  private shelf(items: readonly Item[], columns: number, isGood: boolean): Place[] {
    // With 4 columns, 13 items take 4 rows and leave 3 of 16 places free; 5 items would need 2
    // rows but get the 3 that a shelf has at least.
    const rows = Math.max(ROWS, Math.ceil(items.length / columns));
    // Past the last item `items[i]` is undefined, which marks a free place.
    return listOf(rows * columns, (i) => ({ item: items[i], isGood, menu: this.menu }));
  }
}

/** A press offers what can be done, a second one does it. */
export class XianMengMarketRender extends XianMengMarketRenderUI<Place> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => {
      // Others buy meanwhile: then something else lies in this place, which the player has not chosen.
      const place = this.dataSource;
      // A free place opens nothing. From the menu `trade` gets true, so the number of roses is
      // asked for.
      if (place.item) place.menu.open(this.__item, () => [{ name: place.isGood ? T.buy : T.sell, run: () => trade(place, true) }]);
    });
    this.hear(this, Events.doubleClick, () => {
      // The first click of the two may have opened the menu, which would otherwise stay over the
      // shelf.
      this.dataSource.menu.close();
      trade(this.dataSource, false);
    });
  }

  override draw(): void {
    super.draw();
    const { item, isGood } = this.dataSource;
    // Set before the early return, so that a row used again for a free place loses its former
    // price.
    this.__imgCoin.visible = this.__txtPrice.visible = item !== undefined;
    if (!item) return this.__item.showItem(undefined);
    // Goods above the player's level are shown as disabled, and an item without a required level
    // counts as 0. His own pieces are not disabled by this.
    this.__item.showItem(item, { isShowUpTag: isBetterPiece(item), isDisable: isGood && (item.typeData.reqlevel ?? 0) > Game.player.level });
    this.__txtPrice.text = isGood ? market.price(item) : market.earns(item);
    this.setIconSkin(iconOf(MARKET_COIN));
  }

  override updateIconTxture(texture: Picture): void {
    this.__imgCoin.skin = texture.url;
  }
}

/** Of roses one chooses how many, unless it has to be quick. */
function trade({ item, isGood }: Place, chooses: boolean): void {
  // A double click on a free place ends here.
  if (!item) return;
  if (!isGood) return market.sell([item]);
  // Everything but the rose is bought at once; after a double click the rose is, too.
  if (!chooses || item.itemTypeId !== MARKET_ROSE.item) return market.buy(item);
  // The shop's window asks for the number and hands it to `send`, which does the buying instead of
  // the shop itself.
  Logics.shopLogic.open({
    itemTypeId: MARKET_ROSE.item,
    num: 1,
    price: [{ item: MARKET_COIN, num: MARKET_ROSE.price }],
    send: (count) => market.toBuyMarketEquip(MARKET_ROSE.item, count),
  });
}

/** `data`: what could be sold. */
export class XianMengMarketSelectDialog extends XianMengMarketSelectDialogUI<Item[]> {
  override _closeOther = false;
  /**
   * Holds the items themselves, so two pieces of the same type are chosen apart. It is cleared and
   * never replaced, because the rows refer to it.
   */
  private readonly chosen = new Set<Item>();
  private readonly items = this.__list.of<{ item: Item; chosen: ReadonlySet<Item> }>(XianMengMarketSelectRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    // The dialog may be opened again, and a choice from last time could name pieces that are gone.
    this.chosen.clear();
    this.items.array = (this.data ?? []).map((item) => ({ item, chosen: this.chosen }));
    this.items.pressHandler = (index: number) => this.press(this.items.array[index].item);
    // Who says no there may choose one less.
    this.onClick(this.__btnSell, () => market.sell([...this.chosen], () => this.close()));
    this.showSum();
  }

  private press(item: Item): void {
    // `delete` tells whether the piece was chosen: if so, it is off now; if not, it is added. One
    // press thus does either.
    if (!this.chosen.delete(item)) this.chosen.add(item);
    // The rows' data stay the same objects and just the set has changed, so the list has to be
    // told to draw again.
    this.items.refresh();
    this.showSum();
  }

  private showSum(): void {
    // The sum is asked for all pieces together, because the day's limit may cut it: 20, 30 and 50
    // with 70 left give 70.
    this.__txtSum.text = format(T.SELL_SUM, this.chosen.size, market.earnsNow([...this.chosen]));
    this.__btnSell.disabled = !this.chosen.size;
  }
}

export class XianMengMarketSelectRender extends XianMengMarketSelectRenderUI<{ item: Item; chosen: ReadonlySet<Item> }> {
  override draw(): void {
    super.draw();
    const { item, chosen } = this.dataSource;
    // A press chooses it; its tip would lie over the others.
    this.__item.showItem(item, { notClickTips: true, isShowUpTag: isBetterPiece(item) });
    // The price of this piece alone; the prices of the chosen rows may add up to more than the sum
    // below them.
    this.__txtPrice.text = market.earns(item);
    // Looked up at each draw, so the mark follows the shared set after a refresh.
    this.__imgChosen.visible = chosen.has(item);
  }
}
