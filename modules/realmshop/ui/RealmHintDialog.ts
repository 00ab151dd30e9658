/*
 * Shows a small list of goods that help with one realm task, next to the place that was pressed,
 * and leads to buying them. The dialog takes a condition and a point, looks up which items help,
 * and keeps those that the realm shop sells; each row draws one of them and opens the purchase on
 * a press. Its height follows the number of rows, and its position follows from that height.
 */
import { Events, type PointerEvent } from '#engine/Events';
import type { Point } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import type { Goods } from '#game/shop/UnrushInfo';
import { ShopStringTable } from '#game/shop/ShopStringTable';
import { realmHelp } from '#game/task/realmTasks';
import { StringUtils } from '#game/utils/StringUtils';
import { RealmhintDialogUI } from '#layouts/realm/RealmhintDialogUI';
import { RealmHintRenderUI } from '#layouts/realm/RealmHintRenderUI';
import { shop } from '../shopHub';

/**
 * Height of one row; the list is sized by hand from it, so it has to fit the row's layout.
 */
const ROW = 80;
const EDGES = 25;

/** One thing that helps; a press buys it. */
export class RealmHintRender extends RealmHintRenderUI<Goods> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => Logics.shopLogic.open(this.dataSource));
  }

  override draw(): void {
    super.draw();
    // Goods may come without a price; the empty list then leaves the price text blank.
    const { itemTypeId, left, num, price = [] } = this.dataSource;
    this.__item.showItem(Item.fromTypeId(itemTypeId, num), { notClickTips: true });
    this.__name.innerHTML = ItemUtils.getItemColorName(itemTypeId);
    this.__price.text = price[0]?.num ?? '';
    // Without a number there is no limit and nothing is written, while 0 is still shown as none
    // left.
    this.__left.text = left === undefined ? '' : StringUtils.format(ShopStringTable.limit, left);
  }
}

/** What helps with a task of the realm, for sale: opened with the condition and the place on the screen. */
export class RealmHintDialog extends RealmhintDialogUI<{ readonly info: number | string; readonly point: Point } | undefined> {
  override _closeOther = false;
  override isModal = false;
  override isPopupCenter = false;
  override _isneedEffect = false;
  override _dragEnable = false;
  private readonly goods = this.__list.of(RealmHintRender);

  protected override onEnable(): void {
    super.onEnable();
    // It is not modal, so it listens on the whole stage and closes at a press outside; a press on
    // one of its own parts has to get through to the row.
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => { if (!this.contains(target)) this.close(); });
    this.whileShown(() => this.__list.release());
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { info = 0, point } = this.data ?? {};
    // The items stand in one text, parted by strokes, and are turned into numbers to match
    // itemTypeId.
    const items = (realmHelp.row(Number(info))?.items ?? '').split('|').map(Number);
    // The order is the shop's, and an item that helps but is not on its shelf is left out.
    this.goods.array = shop.goods().filter(({ itemTypeId }) => items.includes(itemTypeId));
    this.__list.height = ROW * this.goods.array.length;
    this.height = this.__imgbg.height = this.__list.height + EDGES;
    // Needs the height set just above. On a screen 720 high, three rows of 265 in all can begin at
    // 455 at the lowest, so the dialog does not run out at the bottom or the right.
    if (point) this.pos(Math.min(point.x, Game.scaleWidth - this.width), Math.min(point.y, Game.scaleHeight - this.height));
  }
}
