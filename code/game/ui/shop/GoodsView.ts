import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { heldAmount } from '#game/shop/costs';
import { type Goods, goodsCell } from '#game/shop/UnrushInfo';
import { showLook } from '#game/ui/buttonLooks';
import { digits } from '#game/utils/StringsCommonUtils';
import { GoodsViewUI } from '#layouts/common/GoodsViewUI';
import { ShopBuyDialog } from '../buy/ShopBuyDialog';
import type { ItemList } from '../ItemList';
import type { PageTurn } from '../PageTurn';
import { PartTab } from '../PartTab';
import { canBuy, ShopRender } from './ShopRender';

/** A shop: what it has on sale now, and what is paid there. */
export interface Shop {
  goods(): readonly Goods[];
  /** The currency or item that most of it costs. */
  coin: number;
  name?: string;
  /** Rules that a buyer wants to know. */
  note?: string;
  /** How long it stands; asked every second. */
  time?(): string;
  /** Its goods stand behind tabs, each for those of one shelf. */
  shelves?: readonly string[];
  /** So many stand on a page, where that is not as many as there is room for. */
  perPage?: number;
  /** The type of what the player has come to buy: the shop opens on its page. */
  sought?: number;
}

const PER_PAGE = 8;
/** One of them, and so many side by side. */
const [WIDTH, CELL, COLUMNS] = [340, 122, 2];
/** Below the tabs there is room for less. */
const BELOW_TABS = { y: 62, perPage: 6 };
/** Few goods stand further apart, in the middle of the room: a stall, not the rest of a list. */
const ROW_GAP = { least: 8, most: 32 };
/** Up to three stand large, one below the other. */
const FEW = { most: 3, scale: 1.32 };

/**
 * The page of any shop, which it finds in its `data`:
 *
 *     { fun: GameFunNumber.YBSHOP, name: 'KNB', page: 'common.GoodsView', data: { coin: 5, goods: () => mallShelf(1) } satisfies Shop }
 *
 * It follows by itself what the goods read: amounts, purchases, cards.
 */
export class GoodsView extends GoodsViewUI {
  data: Shop | undefined;
  private readonly cells = this.__list.of(ShopRender);
  private readonly tabs = this.__tabs.of(PartTab, 'selectable');
  private readonly left = this.__list.x;
  private readonly top = this.__list.y;
  private readonly bottom = this.__list.y + this.__list.height;
  /** Those that hold something, in the order of their tabs, and the one that is open. */
  private filled: readonly number[] = [];
  private shelf = -1;

  protected override onEnable(): void {
    super.onEnable();
    // Shops of one window share the page.
    this.shelf = -1;
    const { goods, perPage = PER_PAGE, sought } = this.data ?? {};
    const at = goods?.().findIndex(({ itemTypeId }) => itemTypeId === sought) ?? 0;
    const page = 1 + Math.floor(Math.max(0, at) / perPage);
    assign(this.__pages, { maxPage: page, currentPage: page });
    this.tabs.selectHandler = (tab: number) => {
      const shelf = this.filled[tab];
      if (shelf === undefined || shelf === this.shelf) return;
      this.shelf = shelf;
      this.__pages.currentPage = 1;
      this.updateRender();
    };
    this.hear(this.__pages, Events.change, this.updateRender);
    this.onClick(this.__btnMore, () => { if (this.data) Logics.consumerGuideLogic.openItemResourceGuide(this.data.coin); });
    this.whileShown(() => {
      this.cells.release();
      // What it sells goes with it.
      Common.dlgMgr.close(ShopBuyDialog);
    });
    this.every(1000, () => { this.__time.text = this.data?.time?.() ?? ''; });
    this.keepDrawn(this.updateRender);
    this.keepDrawn(this.updateMoney);
  }

  updateRender(): void {
    const { shelves = [], perPage = PER_PAGE } = this.data ?? {};
    const all = this.data?.goods() ?? [];
    if (shelves.length) this.showTabs(shelves, all);
    const goods = shelves.length ? all.filter(({ shelf }) => shelf === this.shelf) : all;
    this.__tabs.visible = shelves.length > 0;
    const [top, most] = shelves.length ? [BELOW_TABS.y, BELOW_TABS.perPage] : [this.top, perPage];
    showGoods(this.cells, this.__pages, goods, most);
    this.spread(top, Math.min(goods.length, most));
    this.__none.visible = !goods.length;
    // Whoever can pay for something is here to buy it.
    showLook(this.__btnMore, goods.some(canBuy) ? 'quiet' : 'gold');
  }

  private spread(top: number, count: number): void {
    const { __list: list, bottom, left } = this;
    const isFew = count <= FEW.most;
    const scale = isFew ? FEW.scale : 1;
    assign(list, { scale, repeatX: isFew ? 1 : COLUMNS, x: left + (isFew ? Math.round((list.width - scale * WIDTH) / 2) : 0) });
    const rows = Math.max(1, Math.ceil(count / list.repeatX));
    const rest = (bottom - top) / scale - rows * CELL;
    list.spaceY = Math.min(ROW_GAP.most, Math.max(ROW_GAP.least, Math.floor(rest / (rows + 1))));
    list.y = top + Math.max(0, Math.floor((scale * (rest - (rows - 1) * list.spaceY)) / 2));
  }

  /** A shelf without goods has no tab. The open one stays open, whatever comes or goes beside it. */
  private showTabs(shelves: readonly string[], all: readonly Goods[]): void {
    this.filled = shelves.map((_, i) => i).filter((i) => all.some(({ shelf }) => shelf === i));
    if (!this.filled.includes(this.shelf)) this.shelf = this.filled[0] ?? -1;
    this.tabs.array = this.filled.map((i) => ({ name: shelves[i], dot: () => all.some(({ shelf, calls }) => shelf === i && calls) }));
    this.tabs.selectedIndex = this.filled.indexOf(this.shelf);
  }

  updateMoney(): void {
    const { data } = this;
    if (!data) return;
    const coin = Item.fromTypeId(data.coin);
    const held = heldAmount(data.coin);
    this.__purse.showItem(coin);
    this.__title.text = data.name ?? 'Đang có';
    this.__coin.text = coin.name;
    this.__has.text = digits(held);
    this.__note.text = data.note ?? '';
  }
}

/** Fills a page of a shop, the one that its page buttons show. */
export function showGoods(cells: ItemList, pages: PageTurn, goods: readonly Goods[], perPage: number): void {
  pages.maxPage = Math.max(1, Math.ceil(goods.length / perPage));
  pages.visible = pages.maxPage > 1;
  pages.currentPage = Math.min(pages.currentPage, pages.maxPage);
  const first = (pages.currentPage - 1) * perPage;
  cells.array = goods.slice(first, first + perPage).map(goodsCell);
  const calls = (some: readonly Goods[]): boolean => some.some((one) => one.calls);
  pages.mark(calls(goods.slice(0, first)), calls(goods.slice(first + perPage)));
}
