/*
 * Shows the goods of the activity and the cart beside them. A press on goods, an amount, a coupon
 * or a button goes to the shared cart module, which applies the limits and then sends out
 * refreshshop. On that event the cart side is drawn anew from the module, so the cells keep no
 * amounts of their own. The goods are drawn separately, from the rows of the activity.
 */
import { Events } from '#engine/Events';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { inKnb } from '#game/activity/sales';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { can, heldAmount } from '#game/shop/costs';
import { type Goods, goodsCell } from '#game/shop/UnrushInfo';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { ShopRender } from '#game/ui/shop/ShopRender';
import { digits } from '#game/utils/StringsCommonUtils';
import { LinLangCarShopUI } from '#layouts/linlangcarshop/LinLangCarShopUI';
import { LInLangCarShopSisterRenderUI } from '#layouts/linlangcarshop/LInLangCarShopSisterRenderUI';
import { couponIds } from '../cart';
import { carShop, type ItemInfo, refreshshop } from '../LinLangCarShopModule';
import { LinLangCarShopStringTable } from '../LinLangCarShopStringTable';

const NO_COUPON = 'Không dùng phiếu';

/** Goods of the cart's shop: a press puts them into it. */
export class LinLangCarShopRender extends ShopRender {
  /**
   * Sends at once, without asking for an amount. The send made in goodsOf ignores the number and
   * adds the row as a line of one.
   */
  protected override open(goods: Goods): void {
    goods.send(1);
  }
}

/** A line of the cart, whose amount can be changed. */
export class LInLangCarShopSisterRender extends LInLangCarShopSisterRenderUI<ItemInfo> {
  protected override onEnable(): void {
    super.onEnable();
    // Needs no lower bound here: at 1 it asks for 0, which the cart turns back into 1.
    this.onClick(this.__btnLess, () => this.choose(this.dataSource.num - 1));
    this.onClick(this.__btnAdd, () => {
      const { num, hasnum } = this.dataSource;
      // The cart would cut a greater amount silently, so the limit is checked first to tell the
      // player.
      if (num < hasnum) this.choose(num + 1);
      else can(LinLangCarShopStringTable.limitReached, 'tell');
    });
    this.onClick(this.__btn, () => carShop.remove(this.dataSource.index));
    // Typed text counts when the field is left or enter is pressed. The cart makes whole numbers
    // of it, takes NaN as one and cuts what exceeds the limit.
    for (const done of [Events.blur, Events.enter]) this.hear(this.__txtNumber, done, () => this.choose(Number(this.__txtNumber.text)));
  }

  override draw(): void {
    super.draw();
    const { id, num, money } = this.dataSource;
    const item = Item.fromTypeId(id);
    this.__item.showItem(item, { isShowUpTag: Logics.itemLogic.checkEquip(item) });
    this.__name.text = item.name;
    this.__price.text = digits(num * money);
    this.__txtNumber.text = num;
  }

  private choose(num: number): void {
    // Names the line by its goods' index and not by its place in the list, which shifts when a
    // line above is removed.
    carShop.choose(this.dataSource.index, num);
  }
}

/** The goods, and the cart beside them. */
export class LinLangCarShop extends LinLangCarShopUI {
  private readonly goods = this.__list.of(LinLangCarShopRender);
  private readonly lines = this.__cart.of(LInLangCarShopSisterRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      this.goods.release();
      this.lines.release();
    });
    // The event follows a change of the lines as well as a new coupon, so one redraw covers both.
    this.listen(refreshshop, this.fillCart);
    this.keepDrawn(this.fillCart);
    this.onClick(this.__btnCoupon, this.chooseCoupon);
    this.onClick(this.__btnAgain, () => carShop.again());
    this.onClick(this.__btnPay, () => carShop.getaward());
  }

  override updateAll(): void {
    this.keepDrawn(() => {
      // Sorts a copy: the cart numbers goods by their place in rewards(), and the server is sent
      // that number, so the order there must not change.
      const rows = [...this.data.rewards()].sort((a, b) => a.rank - b.rank);
      this.goods.array = rows.map((row) => goodsCell(goodsOf(row)));
    });
  }

  private fillCart(): void {
    const { shopcararr, discountahow, sum, total } = carShop;
    this.lines.array = [...shopcararr];
    this.__none.visible = !shopcararr.length;
    this.__btnCoupon.label = discountahow ? Item.fromTypeId(discountahow).name : NO_COUPON;
    // The sum before the coupon shows only if the coupon lowers it: 265 beside 239. A tenth off 5
    // rounds up to 5 again, and the field stays empty.
    this.__sum.text = total < sum ? digits(sum) : '';
    this.__total.text = digits(total);
  }

  private chooseCoupon(): void {
    // Offers only coupons that the activity names and the player holds.
    const held = couponIds().filter((id) => heldAmount(id) > 0);
    const choices = [
      { name: NO_COUPON, run: () => carShop.choosecoupon(0) },
      ...held.map((id) => ({ name: `${Item.fromTypeId(id).name} (${heldAmount(id)})`, run: () => carShop.choosecoupon(id) })),
    ];
    // Entry 0 is the choice without a coupon, so the first coupon held is entry 1. If none is
    // chosen, indexOf gives -1 and entry 0 is marked.
    ChoiceMenu.below(this.__btnCoupon, this, choices, Math.max(0, held.indexOf(carShop.discountahow) + 1));
  }
}

function goodsOf(row: CommonActivityRewardData): Goods {
  // A row without items still makes a cell, with item 0 and an amount of 1.
  const { item = 0, amount = 1 } = row.items[0] ?? {};
  return {
    itemTypeId: item,
    num: amount,
    price: inKnb(row.condition),
    left: row.num - row.hasNum,
    limit: LinLangCarShopStringTable.LIMITS[row.limitType],
    calls: Logics.itemLogic.checkEquip(Item.fromTypeId(item)),
    send: () => carShop.add(row),
  };
}
